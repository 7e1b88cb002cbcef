import {label, type Label} from '../label'

/** What the sample follow-ups say. Each is written in one of the four languages; the others are its translations. */
export const followupNotes: [Label, ...Label[]] = [
  label(
    'Went through the kitchen plan. They want oak fronts and a larger island.',
    '一起看了厨房方案，客户想要橡木门板和更大的中岛。',
    'Đã xem phương án bếp. Khách muốn cánh tủ gỗ sồi và đảo bếp lớn hơn.',
    'راجعنا تصميم المطبخ. يريد العميل واجهات من خشب البلوط وجزيرة أكبر.',
  ),
  label(
    'The price is above their budget. We will offer a simpler worktop.',
    '价格超出预算，我们将推荐更简单的台面。',
    'Giá vượt ngân sách của khách. Sẽ đề xuất mặt bàn bếp đơn giản hơn.',
    'السعر أعلى من الميزانية. سنقترح سطح مطبخ أبسط.',
  ),
  label(
    'Sent the flooring samples. An answer is promised for next week.',
    '已寄出地板样品，客户答应下周回复。',
    'Đã gửi mẫu sàn. Khách hẹn trả lời vào tuần sau.',
    'أرسلنا عينات الأرضيات. وعد العميل بالرد الأسبوع القادم.',
  ),
  label(
    'The handover of the property is delayed by a month.',
    '交房时间推迟一个月。',
    'Việc bàn giao nhà bị lùi một tháng.',
    'تأجل تسليم العقار شهرًا.',
  ),
  label(
    'Measured all rooms. The living room ceiling is lower than in the drawings.',
    '所有房间已量完，客厅层高比图纸低。',
    'Đã đo tất cả các phòng. Trần phòng khách thấp hơn bản vẽ.',
    'قسنا جميع الغرف. سقف غرفة المعيشة أخفض مما في المخططات.',
  ),
  label(
    'They will come to the showroom with the family on Saturday.',
    '客户周六会带家人来展厅。',
    'Khách sẽ cùng gia đình đến showroom vào thứ Bảy.',
    'سيأتي العميل مع العائلة إلى المعرض يوم السبت.',
  ),
  label(
    'Asked for a payment in three parts.',
    '客户希望分三期付款。',
    'Khách đề nghị thanh toán thành ba đợt.',
    'طلب العميل الدفع على ثلاث دفعات.',
  ),
]
