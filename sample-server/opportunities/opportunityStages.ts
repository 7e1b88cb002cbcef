import {option} from '../entity/fieldDefinitions'

export const KNOWN_STAGES = ['initial', 'requirement', 'proposal', 'negotiation', 'won', 'lost', 'on_hold'] as const

const usualStages = [
  option('initial', 'Initial', '初步接洽', 'Tiếp cận', 'أولية'),
  option('requirement', 'Requirement', '需求确认', 'Nhu cầu', 'الاحتياجات'),
  option('proposal', 'Proposal', '方案', 'Đề xuất', 'تقديم العرض'),
  option('negotiation', 'Negotiation', '谈单', 'Đàm phán', 'التفاوض'),
  option('won', 'Won', '赢单', 'Thắng', 'ناجحة'),
  option('lost', 'Lost', '输单', 'Thua', 'خاسرة'),
  option('on_hold', 'On Hold', '搁置', 'Tạm hoãn', 'معلّقة'),
]

/** Saigon Lotus has words and an order of its own, and one stage more. */
const lotusStages = [
  option('requirement', 'Brief', '需求沟通', 'Lấy yêu cầu', 'فهم الاحتياجات'),
  option('initial', 'First call', '首次联系', 'Gọi lần đầu', 'المكالمة الأولى'),
  option('site_survey', 'Site survey', '量房', 'Khảo sát', 'المعاينة'),
  option('proposal', 'Design sent', '已发方案', 'Đã gửi phương án', 'تم إرسال التصميم'),
  option('negotiation', 'Price talks', '议价中', 'Thương lượng giá', 'مناقشة السعر'),
  option('on_hold', 'Paused', '已暂停', 'Tạm hoãn', 'متوقفة مؤقتًا'),
  option('won', 'Signed', '已签约', 'Đã ký', 'تم التوقيع'),
  option('lost', 'Dropped', '已放弃', 'Đã bỏ', 'ملغاة'),
]

export const stagesOf = (workspaceId: string) => (workspaceId === 'ws-lotus' ? lotusStages : usualStages)

/** Forward only, but from a hold or a workspace's own stage to anywhere; a closed one stays, and none gets into an own stage. */
export function mayMove(from: string, to: string) {
  const placeOf = (stage: string) => KNOWN_STAGES.findIndex(known => known === stage)
  if (from === to) return true
  if (placeOf(to) < 0 || from === 'won' || from === 'lost') return false
  return from === 'on_hold' || placeOf(to) > placeOf(from)
}
