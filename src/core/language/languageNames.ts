/**
 * Names of the languages that customers write in. Hermes, the phone's engine, has no `Intl.DisplayNames`;
 * these are the names that it would give.
 */
export const LANGUAGE_NAMES: Record<string, Record<string, string>> = {
  zh: {
    ar: '阿拉伯语', am: '阿姆哈拉语', az: '阿塞拜疆语', bg: '保加利亚语', bn: '孟加拉语', cs: '捷克语', da: '丹麦语', de: '德语', el: '希腊语',
    en: '英语', es: '西班牙语', fa: '波斯语', fi: '芬兰语', fil: '菲律宾语', fr: '法语', gu: '古吉拉特语', he: '希伯来语', hi: '印地语', hu: '匈牙利语',
    id: '印度尼西亚语', it: '意大利语', ja: '日语', kk: '哈萨克语', km: '高棉语', ko: '韩语', lo: '老挝语', ml: '马拉雅拉姆语', mr: '马拉地语',
    ms: '马来语', my: '缅甸语', nb: '书面挪威语', ne: '尼泊尔语', nl: '荷兰语', no: '挪威语', pa: '旁遮普语', pl: '波兰语', ps: '普什图语',
    pt: '葡萄牙语', ro: '罗马尼亚语', ru: '俄语', si: '僧伽罗语', so: '索马里语', sv: '瑞典语', sw: '斯瓦希里语', ta: '泰米尔语', te: '泰卢固语',
    th: '泰语', tl: '菲律宾语', tr: '土耳其语', uk: '乌克兰语', ur: '乌尔都语', uz: '乌兹别克语', vi: '越南语', zh: '中文', 'zh-Hans': '简体中文',
    'zh-Hant': '繁体中文',
  },
  en: {
    ar: 'Arabic', am: 'Amharic', az: 'Azerbaijani', bg: 'Bulgarian', bn: 'Bangla', cs: 'Czech', da: 'Danish',
    de: 'German', el: 'Greek', en: 'English', es: 'Spanish', fa: 'Persian', fi: 'Finnish', fil: 'Filipino',
    fr: 'French', gu: 'Gujarati', he: 'Hebrew', hi: 'Hindi', hu: 'Hungarian', id: 'Indonesian', it: 'Italian',
    ja: 'Japanese', kk: 'Kazakh', km: 'Khmer', ko: 'Korean', lo: 'Lao', ml: 'Malayalam', mr: 'Marathi', ms: 'Malay',
    my: 'Burmese', nb: 'Norwegian Bokmål', ne: 'Nepali', nl: 'Dutch', no: 'Norwegian', pa: 'Punjabi', pl: 'Polish',
    ps: 'Pashto', pt: 'Portuguese', ro: 'Romanian', ru: 'Russian', si: 'Sinhala', so: 'Somali', sv: 'Swedish',
    sw: 'Swahili', ta: 'Tamil', te: 'Telugu', th: 'Thai', tl: 'Filipino', tr: 'Turkish', uk: 'Ukrainian', ur: 'Urdu',
    uz: 'Uzbek', vi: 'Vietnamese', zh: 'Chinese', 'zh-Hans': 'Simplified Chinese', 'zh-Hant': 'Traditional Chinese',
  },
  vi: {
    ar: 'Tiếng Ả Rập', am: 'Tiếng Amharic', az: 'Tiếng Azerbaijan', bg: 'Tiếng Bulgaria', bn: 'Tiếng Bangla',
    cs: 'Tiếng Séc', da: 'Tiếng Đan Mạch', de: 'Tiếng Đức', el: 'Tiếng Hy Lạp', en: 'Tiếng Anh',
    es: 'Tiếng Tây Ban Nha', fa: 'Tiếng Ba Tư', fi: 'Tiếng Phần Lan', fil: 'Tiếng Philippines', fr: 'Tiếng Pháp',
    gu: 'Tiếng Gujarati', he: 'Tiếng Do Thái', hi: 'Tiếng Hindi', hu: 'Tiếng Hungary', id: 'Tiếng Indonesia',
    it: 'Tiếng Italy', ja: 'Tiếng Nhật', kk: 'Tiếng Kazakh', km: 'Tiếng Khmer', ko: 'Tiếng Hàn', lo: 'Tiếng Lào',
    ml: 'Tiếng Malayalam', mr: 'Tiếng Marathi', ms: 'Tiếng Mã Lai', my: 'Tiếng Miến Điện', nb: 'Tiếng Na Uy (Bokmål)',
    ne: 'Tiếng Nepal', nl: 'Tiếng Hà Lan', no: 'Tiếng Na Uy', pa: 'Tiếng Punjab', pl: 'Tiếng Ba Lan',
    ps: 'Tiếng Pashto', pt: 'Tiếng Bồ Đào Nha', ro: 'Tiếng Romania', ru: 'Tiếng Nga', si: 'Tiếng Sinhala',
    so: 'Tiếng Somali', sv: 'Tiếng Thụy Điển', sw: 'Tiếng Swahili', ta: 'Tiếng Tamil', te: 'Tiếng Telugu',
    th: 'Tiếng Thái', tl: 'Tiếng Philippines', tr: 'Tiếng Thổ Nhĩ Kỳ', uk: 'Tiếng Ukraina', ur: 'Tiếng Urdu',
    uz: 'Tiếng Uzbek', vi: 'Tiếng Việt', zh: 'Tiếng Trung', 'zh-Hans': 'Tiếng Trung (Giản thể)',
    'zh-Hant': 'Tiếng Trung (Phồn thể)',
  },
  ar: {
    ar: 'العربية', am: 'الأمهرية', az: 'الأذربيجانية', bg: 'البلغارية', bn: 'البنغالية', cs: 'التشيكية',
    da: 'الدانمركية', de: 'الألمانية', el: 'اليونانية', en: 'الإنجليزية', es: 'الإسبانية', fa: 'الفارسية',
    fi: 'الفنلندية', fil: 'الفلبينية', fr: 'الفرنسية', gu: 'الغوجاراتية', he: 'العبرية', hi: 'الهندية',
    hu: 'الهنغارية', id: 'الإندونيسية', it: 'الإيطالية', ja: 'اليابانية', kk: 'الكازاخستانية', km: 'الخميرية',
    ko: 'الكورية', lo: 'اللاوية', ml: 'المالايالامية', mr: 'الماراثية', ms: 'الماليزية', my: 'البورمية',
    nb: 'النرويجية بوكمال', ne: 'النيبالية', nl: 'الهولندية', no: 'النرويجية', pa: 'البنجابية', pl: 'البولندية',
    ps: 'البشتو', pt: 'البرتغالية', ro: 'الرومانية', ru: 'الروسية', si: 'السنهالية', so: 'الصومالية', sv: 'السويدية',
    sw: 'السواحلية', ta: 'التاميلية', te: 'التيلوغوية', th: 'التايلاندية', tl: 'الفلبينية', tr: 'التركية',
    uk: 'الأوكرانية', ur: 'الأوردية', uz: 'الأوزبكية', vi: 'الفيتنامية', zh: 'الصينية', 'zh-Hans': 'الصينية المبسطة',
    'zh-Hant': 'الصينية التقليدية',
  },
}
