import {getCountries, getCountryCallingCode} from 'libphonenumber-js'
import {label, type Label} from '../label'

interface Region {
  value: string
  label: Label
}

interface Province extends Region {
  cities: Region[]
}

const region = (value: string, ...names: Parameters<typeof label>): Region => ({value, label: label(...names)})
const province = (value: string, names: Parameters<typeof label>, ...cities: Region[]): Province => ({
  ...region(value, ...names),
  cities,
})

/** The provinces that the sample companies work in; what the map files call a region is its code here. */
export const provinces: Record<string, Province[]> = {
  AE: [
    province(
      'dubai',
      ['Dubai', '迪拜', 'Dubai', 'دبي'],
      region('dubai-marina', 'Dubai Marina', '迪拜码头', 'Dubai Marina', 'مرسى دبي'),
      region('business-bay', 'Business Bay', '商业湾', 'Business Bay', 'الخليج التجاري'),
      region('jumeirah', 'Jumeirah', '朱美拉', 'Jumeirah', 'جميرا'),
      region('deira', 'Deira', '德伊勒', 'Deira', 'ديرة'),
      region('al-quoz', 'Al Quoz', '阿尔库兹', 'Al Quoz', 'القوز'),
    ),
    province(
      'abu-dhabi',
      ['Abu Dhabi', '阿布扎比', 'Abu Dhabi', 'أبوظبي'],
      region('al-reem', 'Al Reem Island', '里姆岛', 'Đảo Al Reem', 'جزيرة الريم'),
      region('al-ain', 'Al Ain', '艾因', 'Al Ain', 'العين'),
    ),
    province(
      'sharjah',
      ['Sharjah', '沙迦', 'Sharjah', 'الشارقة'],
      region('al-majaz', 'Al Majaz', '阿尔马贾兹', 'Al Majaz', 'المجاز'),
    ),
    province('ajman', ['Ajman', '阿治曼', 'Ajman', 'عجمان']),
    province('umm-al-quwain', ['Umm Al Quwain', '乌姆盖万', 'Umm Al Quwain', 'أم القيوين']),
    province('ras-al-khaimah', ['Ras Al Khaimah', '哈伊马角', 'Ras Al Khaimah', 'رأس الخيمة']),
    province('fujairah', ['Fujairah', '富查伊拉', 'Fujairah', 'الفجيرة']),
  ],
  VN: [
    province(
      'ho-chi-minh',
      ['Ho Chi Minh City', '胡志明市', 'TP. Hồ Chí Minh', 'مدينة هو تشي منه'],
      region('quan-1', 'District 1', '第一郡', 'Quận 1', 'الحي 1'),
      region('quan-7', 'District 7', '第七郡', 'Quận 7', 'الحي 7'),
      region('thu-duc', 'Thu Duc', '守德', 'Thủ Đức', 'ثو دوك'),
    ),
    province('ha-noi', ['Hanoi', '河内', 'Hà Nội', 'هانوي'], region('tay-ho', 'Tay Ho', '西湖', 'Tây Hồ', 'تاي هو')),
    province(
      'da-nang',
      ['Da Nang', '岘港', 'Đà Nẵng', 'دا نانغ'],
      region('hai-chau', 'Hai Chau', '海州', 'Hải Châu', 'هاي تشاو'),
    ),
    province('can-tho', ['Can Tho', '芹苴', 'Cần Thơ', 'كان ثو']),
  ],
  CN: [
    province(
      'guangdong',
      ['Guangdong', '广东', 'Quảng Đông', 'قوانغدونغ'],
      region('guangzhou', 'Guangzhou', '广州', 'Quảng Châu', 'قوانغتشو'),
      region('foshan', 'Foshan', '佛山', 'Phật Sơn', 'فوشان'),
    ),
    province(
      'zhejiang',
      ['Zhejiang', '浙江', 'Chiết Giang', 'تشجيانغ'],
      region('hangzhou', 'Hangzhou', '杭州', 'Hàng Châu', 'هانغتشو'),
    ),
  ],
}

/** Every country with its calling code, sorted by name in the language asked for. */
export function countries(language: string) {
  const names = Object.fromEntries(
    ['en', 'zh', 'vi', 'ar'].map(code => [code, new Intl.DisplayNames([code], {type: 'region'})]),
  ) as Record<keyof Label, Intl.DisplayNames>
  const nameOf = (code: string) =>
    label(
      ...((['en', 'zh', 'vi', 'ar'] as const).map(key => names[key].of(code) ?? code) as [
        string,
        string,
        string,
        string,
      ]),
    )
  const key = language in names ? (language as keyof Label) : 'en'
  return getCountries()
    .map(code => ({value: code, label: nameOf(code), phoneCode: `+${getCountryCallingCode(code)}`}))
    .sort((a, b) => a.label[key].localeCompare(b.label[key], key))
}
