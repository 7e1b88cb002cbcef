import {label} from '../label'

/** What customers write, with what a translator would make of it. */
export const QUESTIONS = [
  label('Hello, do you have this kitchen in oak?', '你好，这款厨房有橡木的吗？', 'Xin chào, mẫu bếp này có gỗ sồi không?', 'مرحبًا، هل يتوفر هذا المطبخ بخشب البلوط؟'),
  label('When can you come and measure?', '你们什么时候能来量房？', 'Khi nào bên bạn đến đo được?', 'متى يمكنكم الحضور لأخذ المقاسات؟'),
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

const GREETING = label('Hello, and thank you for writing to Marina Gulf Trading.', '您好，感谢联系 Marina Gulf Trading。', 'Xin chào, cảm ơn bạn đã liên hệ Marina Gulf Trading.', 'أهلًا بك، وشكرًا لتواصلك مع Marina Gulf Trading.')
const OPENING_HOURS = label('Our showroom is open from 9 to 9, on Fridays from 2.', '展厅营业时间为 9 点到 21 点，周五 14 点开门。', 'Showroom mở cửa từ 9 giờ đến 21 giờ, thứ Sáu từ 14 giờ.', 'المعرض مفتوح من 9 صباحًا إلى 9 مساءً، ويوم الجمعة من 2 ظهرًا.')
const OFFER_OF_HELP = label('Welcome, how can we help you?', '您好，有什么可以帮您？', 'Chào bạn, chúng tôi có thể giúp gì?', 'أهلًا بك، كيف يمكننا مساعدتك؟')

export const QUICK_REPLIES = [
  {id: 'qr-1', title: 'Greeting', content: GREETING.en},
  {id: 'qr-2', title: 'Opening hours', content: OPENING_HOURS.en},
  {id: 'qr-3', title: 'Site visit', content: REPLIES[1].en},
  {id: 'qr-4', title: 'Quote', content: REPLIES[2].en},
  {id: 'qr-5', title: 'ترحيب', content: OFFER_OF_HELP.ar},
]

/** All that the translator knows. "#" stands for a telephone number or an email address. */
export const PHRASE_BOOK = [
  ...[...QUESTIONS, ...REPLIES, THANKS, GREETING, OPENING_HOURS, OFFER_OF_HELP],
  label('My number is #', '我的电话是 #', 'Số của tôi là #', 'رقمي هو #'),
  label('Reach me on # or at #', '可以通过 # 或 # 联系我', 'Liên hệ với tôi qua # hoặc #', 'يمكن التواصل معي على # أو #'),
  label('Please call me on #, or write to #', '请拨打 # 或写信到 # 联系我', 'Vui lòng gọi cho tôi qua # hoặc viết tới #', 'يُرجى الاتصال بي على # أو الكتابة إلى #'),
  label('This is the house.', '这就是那栋房子。', 'Đây là căn nhà.', 'هذا هو المنزل.'),
  label('Yes', '是的', 'Có', 'نعم'),
  label('No', '不是', 'Không', 'لا'),
  label('Hello', '你好', 'Xin chào', 'مرحبًا'),
  label('Good morning', '早上好', 'Chào buổi sáng', 'صباح الخير'),
  label('Thank you', '谢谢', 'Cảm ơn', 'شكرًا'),
  label('See you tomorrow', '明天见', 'Hẹn gặp ngày mai', 'نراك غدًا'),
  label('I will call you later', '我稍后给您打电话', 'Tôi sẽ gọi lại sau', 'سأتصل بك لاحقًا'),
  label('The price includes fitting', '价格包含安装', 'Giá đã gồm lắp đặt', 'السعر يشمل التركيب'),
]

/** In a language that the translator only reads. */
export const RUSSIAN_QUESTION = {
  ru: 'Здравствуйте, сколько стоит кухня?',
  ...label('Hello, how much is a kitchen?', '你好，一套厨房多少钱？', 'Xin chào, một bộ bếp giá bao nhiêu?', 'مرحبًا، كم سعر المطبخ؟'),
}
