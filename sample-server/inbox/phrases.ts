import {label} from '../label'

/** What customers write, with what a translator would make of it. */
export const QUESTIONS = [
  label('Hello, do you have this kitchen in oak?', '你好，这款厨房有橡木的吗？', 'Xin chào, mẫu bếp này có gỗ sồi không?', 'مرحبًا، هل يتوفر هذا المطبخ بخشب البلوط؟'),
  label('When can you come and measure?', '你们什么时候能来测量？', 'Khi nào bên bạn đến đo được?', 'متى يمكنكم الحضور لأخذ المقاسات؟'),
  label('How much is it with fitting?', '含安装多少钱？', 'Gồm cả lắp đặt thì giá bao nhiêu?', 'كم السعر مع التركيب؟'),
  label('Is the showroom open on Friday?', '展厅周五开门吗？', 'Thứ Sáu showroom có mở cửa không?', 'هل المعرض مفتوح يوم الجمعة؟'),
  label('Can I pay in two parts?', '可以分两次付款吗？', 'Tôi trả làm hai lần được không?', 'هل يمكنني الدفع على دفعتين؟'),
] as const

export const THANKS = label('Thank you, that helps.', '谢谢，很有帮助。', 'Cảm ơn, rất hữu ích.', 'شكرًا، هذا مفيد.')

export const REPLIES = [
  label('Yes, in oak and in walnut.', '有的，橡木和胡桃木都有。', 'Có, cả gỗ sồi và gỗ óc chó.', 'نعم، بخشب البلوط والجوز.'),
  label('We can come tomorrow at ten.', '我们明天十点可以过去。', 'Mười giờ sáng mai chúng tôi có thể đến.', 'يمكننا الحضور غدًا في العاشرة.'),
  label('I will send you a quote today.', '我今天把报价发给您。', 'Hôm nay tôi sẽ gửi báo giá.', 'سأرسل لك عرض السعر اليوم.'),
  label('Yes, from two until nine.', '开门，两点到九点。', 'Có, từ hai giờ đến chín giờ.', 'نعم، من الثانية حتى التاسعة.'),
  label('Yes, half now and half on delivery.', '可以，现在付一半，交货时付一半。', 'Được, một nửa bây giờ, một nửa khi giao.', 'نعم، النصف الآن والنصف عند التسليم.'),
] as const

export const QUICK_REPLIES = [
  {id: 'qr-1', title: 'Greeting', content: 'Hello, and thank you for writing to Marina Gulf Trading.'},
  {id: 'qr-2', title: 'Opening hours', content: 'Our showroom is open from 9 to 9, on Fridays from 2.'},
  {id: 'qr-3', title: 'Site visit', content: REPLIES[1].en},
  {id: 'qr-4', title: 'Quote', content: REPLIES[2].en},
  {id: 'qr-5', title: 'ترحيب', content: 'أهلًا بك، كيف يمكننا مساعدتك؟'},
]
