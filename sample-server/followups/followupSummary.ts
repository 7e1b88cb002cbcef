import {Hono} from 'hono'
import {reachedRecord, signedIn, type Env} from '../access'
import {bodyOf, ok, requiredTexts} from '../answers'
import {label} from '../label'
import {languageOf, type Language} from '../messages'
import type {World} from '../world'
import {followupsOf} from './followupRecords'

const TEXTS = {
  none: label('Nothing to sum up yet.', '暂无可总结的内容。', 'Chưa có gì để tóm tắt.', 'لا يوجد ما يمكن تلخيصه بعد.'),
  few: label('The talks have only just begun.', '沟通才刚刚开始。', 'Mới bắt đầu trao đổi.', 'المحادثات في بدايتها.'),
  stage: label('The design is agreed, the price is not.', '方案已定，价格未定。', 'Đã chốt phương án, chưa chốt giá.', 'تم الاتفاق على التصميم، ولم يُتفق على السعر بعد.'),
  risk: label('A rival has offered less.', '竞品报价更低。', 'Đối thủ chào giá thấp hơn.', 'قدّم منافس سعرًا أقل.'),
  next: label('Send a second offer this week.', '本周发送第二份报价。', 'Gửi lại báo giá mới trong tuần này.', 'أرسل عرض سعر ثانيًا هذا الأسبوع.'),
  need: label('More storage', '更多收纳', 'Thêm chỗ chứa đồ', 'مساحة تخزين أكبر'),
  preference: label('Natural wood', '天然木材', 'Gỗ tự nhiên', 'خشب طبيعي'),
  worry: label('Tight schedule', '工期紧', 'Tiến độ gấp', 'جدول زمني ضيق'),
}

const ENOUGH = 3

/** "14 December", but "14/12" in Vietnamese. */
const dayIn = (language: Language, time: string) =>
  new Date(time).toLocaleDateString(language, {day: 'numeric', month: language === 'vi' ? 'numeric' : 'long', timeZone: 'UTC'})

/** No language model is here: the words depend on how many follow-ups there are, and are kept until these change. */
export function followupSummaryRoutes(world: World) {
  const generated = new Map<string, string>()

  return new Hono<Env>().post('/:entity{(?:customers|leads)}/summarize', signedIn(world), async c => {
    const body = await bodyOf(c)
    const entity = c.req.param('entity')
    const {id} = reachedRecord(world, c, entity, requiredTexts(body, 'entityId').entityId, 'read')
    const language = languageOf(c.req.header('Accept-Language'))
    const say = (key: keyof typeof TEXTS) => TEXTS[key][language]
    const followups = followupsOf(world.followups, entity, id)
    if (followups.length === 0) return ok(c, {summary: say('none'), placeholder: true})

    const basis = followups.map(followup => followup.id).join()
    const generatedAt = (body.force !== true && generated.get(basis)) || new Date(world.now()).toISOString()
    generated.set(basis, generatedAt)
    if (followups.length < ENOUGH) return ok(c, {summary: say('few'), generatedAt})
    return ok(c, {
      summary: `${say('stage')} ${say('next')}`,
      currentStage: say('stage'),
      risk: say('risk'),
      nextAction: say('next'),
      evidence: followups.slice(0, ENOUGH).map(({createdAt}) => dayIn(language, createdAt)),
      keyPoints: [
        {group: 'risk', text: say('worry')},
        {group: 'need', text: say('need')},
        {group: 'preference', text: say('preference')},
      ],
      generatedAt,
    })
  })
}
