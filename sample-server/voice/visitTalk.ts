const TALKS: Record<string, string[]> = {
  en: [
    'Thank you for having me today.',
    'We need the new kitchen before the summer.',
    'I can send you a quote by Thursday.',
    'Please include the fitting.',
  ],
  zh: ['感谢您今天抽空见面。', '我们需要在夏天之前装好新橱柜。', '我周四之前可以把报价发给您。', '请把安装也算进去。'],
  vi: [
    'Cảm ơn anh đã dành thời gian hôm nay.',
    'Chúng tôi cần tủ bếp mới trước mùa hè.',
    'Tôi có thể gửi báo giá trước thứ Năm.',
    'Vui lòng tính cả lắp đặt.',
  ],
  ar: [
    'شكرًا على استقبالي اليوم.',
    'نحتاج إلى المطبخ الجديد قبل الصيف.',
    'يمكنني إرسال عرض السعر قبل الخميس.',
    'يرجى إضافة التركيب.',
  ],
}

/** What this server hears in any audio: two people who take turns. */
export const visitTalk = (language: string) => TALKS[language] ?? TALKS.en ?? []
