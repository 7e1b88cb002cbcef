import {Hono, type Context} from 'hono'
import {signedIn, type Env} from '../access'
import {ok, Refusal} from '../answers'
import {label} from '../label'
import type {World} from '../world'

const INSIGHTS = [
  {
    id: 'pin-sources',
    title: label('Which sources convert best?', '哪些来源转化率最高？', 'Nguồn nào chuyển đổi tốt nhất?', 'ما المصادر الأعلى في معدل التحويل؟'),
    text: label(
      'Facebook ads bring the most customers, and referrals the cheapest. Leads that are called on their first day convert about twice as often as those that wait until the next.',
      'Facebook 广告带来的客户最多，转介绍的成本最低。当天联系的线索，转化率约为次日联系的两倍。',
      'Quảng cáo Facebook mang lại nhiều khách nhất, còn giới thiệu có chi phí thấp nhất. Lead được gọi ngay trong ngày đầu có tỷ lệ chuyển đổi cao khoảng gấp đôi lead phải chờ đến hôm sau.',
      'تجلب إعلانات فيسبوك أكبر عدد من العملاء، والتوصيات هي الأقل تكلفة. أما العملاء المحتملون الذين يتم الاتصال بهم في اليوم الأول، فمعدل تحويلهم نحو ضعف من ينتظرون إلى اليوم التالي.',
    ),
  },
  {
    id: 'pin-quotes',
    title: label('Quotes without an answer', '未获回复的报价', 'Báo giá chưa có phản hồi', 'عروض أسعار بلا رد'),
    detail: label(
      'Most open quotes have waited for more than a week.',
      '大多数未结束的报价已等待一周以上。',
      'Phần lớn báo giá đang mở đã chờ hơn một tuần.',
      'معظم عروض الأسعار المفتوحة تنتظر الرد منذ أكثر من أسبوع.',
    ),
  },
  {
    id: 'pin-regions',
    title: label('Contracts by region', '各地区合同', 'Hợp đồng theo khu vực', 'العقود حسب المنطقة'),
    queryText: 'Contract amount by region, this quarter',
  },
]

/** Everybody in a sample workspace starts with the same three, and unpins their own. */
export function pinnedInsightRoutes(world: World) {
  const start = world.now()
  const insights = INSIGHTS.map((insight, index) => ({...insight, pinnedAt: new Date(start - (2 + 5 * index) * 86_400_000).toISOString()}))
  const unpinned = new Set<string>()
  const keyOf = (c: Context<Env>, id: string) => `${c.get('session').workspace.id} ${c.get('session').person.id} ${id}`
  const pinned = (c: Context<Env>) =>
    c.get('session').workspace.isNew ? [] : insights.filter(({id}) => !unpinned.has(keyOf(c, id)))

  return new Hono<Env>()
    .use(signedIn(world))
    .get('/', c => ok(c, pinned(c)))
    .delete('/:id', c => {
      const id = c.req.param('id')
      if (!pinned(c).some(insight => insight.id === id)) throw new Refusal(404, 'notFound')
      unpinned.add(keyOf(c, id))
      return ok(c)
    })
}
