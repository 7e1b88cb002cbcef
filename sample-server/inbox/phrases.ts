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

/** What we report to the office of a block of flats, and what it answers. "#" is the flat. */
export const FLAT_REPORTS = [
  label('Flat # is fitted: fronts, worktop and lights.', '# 号公寓已装好：柜门、台面和灯具。', 'Căn # đã lắp xong: cánh tủ, mặt bếp và đèn.', 'اكتمل تركيب الشقة #: الواجهات والسطح والإضاءة.'),
  label('Flat # is measured, and its doors are ordered.', '# 号公寓已量好，柜门也已下单。', 'Căn # đã đo xong, cửa cũng đã đặt.', 'تم أخذ مقاسات الشقة #، وطُلبت أبوابها.'),
  label('Flat # still needs a hinge; we have one here.', '# 号公寓还缺一个铰链，我们这里有。', 'Căn # còn thiếu một bản lề, chúng tôi có sẵn.', 'الشقة # ينقصها مفصل، وهو متوفر لدينا.'),
] as const
export const FLAT_ANSWERS = [
  label('Thank you, the owner of flat # is happy.', '谢谢，# 号公寓的业主很满意。', 'Cảm ơn, chủ căn # rất hài lòng.', 'شكرًا، مالك الشقة # سعيد بالنتيجة.'),
  label('Good. The key to flat # stays at the desk.', '好的，# 号公寓的钥匙留在前台。', 'Tốt quá. Chìa khóa căn # vẫn để ở quầy.', 'جيد. مفتاح الشقة # باقٍ في الاستقبال.'),
  label('Then please come to flat # before noon.', '那请在中午前到 # 号公寓来。', 'Vậy vui lòng đến căn # trước buổi trưa.', 'إذن يُرجى الحضور إلى الشقة # قبل الظهر.'),
] as const

/** Below a post: a question, our reply, one more question, and a remark. "#" is the model. */
export const MODEL_TALK = [
  label('Is model # in stock?', '# 型有现货吗？', 'Mẫu # còn hàng không?', 'هل الموديل # متوفر؟'),
  label('Yes, model # is in stock.', '有的，# 型有现货。', 'Có, mẫu # còn hàng.', 'نعم، الموديل # متوفر.'),
  label('And does model # come in oak?', '那 # 型有橡木的吗？', 'Mẫu # có gỗ sồi không?', 'وهل يتوفر الموديل # بخشب البلوط؟'),
  label('I also like model # very much.', '我也很喜欢 # 型。', 'Tôi cũng rất thích mẫu #.', 'يعجبني الموديل # كثيرًا أيضًا.'),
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

/** All that the translator knows. "#" stands for a number or an email address. */
export const PHRASE_BOOK = [
  ...[...QUESTIONS, ...REPLIES, ...FLAT_REPORTS, ...FLAT_ANSWERS, ...MODEL_TALK, THANKS, GREETING, OPENING_HOURS, OFFER_OF_HELP],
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
