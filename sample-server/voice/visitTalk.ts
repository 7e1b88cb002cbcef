const TALKS: Record<string, string[]> = {
  en: [
    'Thank you for having me today.',
    'We need the new units before the summer.',
    'I can send you a quote by Thursday.',
    'Please include the yearly maintenance.',
  ],
  zh: ['感谢您今天抽空见面。', '我们需要在夏天之前装好新设备。', '我周四之前可以把报价发给您。', '请把年度保养也算进去。'],
  vi: [
    'Cảm ơn anh đã dành thời gian hôm nay.',
    'Chúng tôi cần thiết bị mới trước mùa hè.',
    'Tôi có thể gửi báo giá trước thứ Năm.',
    'Vui lòng tính cả bảo trì hằng năm.',
  ],
  ar: [
    'شكرًا على استقبالي اليوم.',
    'نحتاج إلى الوحدات الجديدة قبل الصيف.',
    'يمكنني إرسال عرض السعر قبل الخميس.',
    'يرجى إضافة الصيانة السنوية.',
  ],
}

/** What this server hears in any audio: two people who take turns. */
export const visitTalk = (language: string) => TALKS[language] ?? TALKS.en ?? []
