import {Hono} from 'hono'
import {reachedRecord, signedIn, type Env} from '../access'
import {bodyOf, ok, requiredTexts} from '../answers'
import {DAY} from '../durations'
import {label} from '../label'
import {languageOf} from '../messages'
import type {World} from '../world'

const MOST_POINTS = 3
const REFUSING = /not interested|no interest|无意向|不需要|không quan tâm|غير مهتم/i
const KEEN = /quot|offer|price|visit|报价|giá|سعر/i

const TEXTS = {
  not_interested: label('The notes speak of a refusal.', '记录显示客户已拒绝。', 'Ghi chú cho thấy khách từ chối.', 'تشير الملاحظات إلى رفض.'),
  interested: label('They ask for a concrete step.', '客户提出了具体要求。', 'Khách muốn có bước tiếp theo cụ thể.', 'يطلب العميل خطوة محددة.'),
  considering: label('Nothing is decided yet.', '客户尚未决定。', 'Khách chưa quyết định.', 'لم يُتخذ قرار بعد.'),
  next: label('While the talk is still fresh.', '趁热打铁，尽快跟进。', 'Nên liên hệ sớm, khi khách còn nhớ cuộc trao đổi.', 'ما دام الحديث حاضرًا في الذهن.'),
}

const READINGS = {
  not_interested: {intentStrength: 'low', days: null},
  interested: {intentStrength: 'high', days: 2},
  considering: {intentStrength: 'medium', days: 7},
}

/** No language model is here: a few words in the notes decide, and their first sentences are the key points. */
export function followupSuggestionRoutes(world: World) {
  return new Hono<Env>().post('/', signedIn(world), async c => {
    const {leadId, content} = requiredTexts(await bodyOf(c), 'leadId', 'content')
    reachedRecord(world, c, 'leads', leadId, 'read')
    const language = languageOf(c.req.header('Accept-Language'))
    const result = REFUSING.test(content) ? 'not_interested' : KEEN.test(content) ? 'interested' : 'considering'
    const {intentStrength, days} = READINGS[result]
    return ok(c, {
      resultSuggestion: result,
      resultExplanation: TEXTS[result][language],
      nextFollowAtSuggestion: days && new Date(world.now() + days * DAY).toISOString().slice(0, 10),
      nextFollowAtExplanation: days && TEXTS.next[language],
      intentStrength,
      keyPoints: content
        .split(/[.!?](?:\s|$)|[。؟\n]/)
        .map(sentence => sentence.trim())
        .filter(Boolean)
        .slice(0, MOST_POINTS),
    })
  })
}
