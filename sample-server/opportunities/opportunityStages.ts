import {option} from '../entity/fieldDefinitions'

export const KNOWN_STAGES = ['initial', 'requirement', 'proposal', 'negotiation', 'won', 'lost', 'on_hold'] as const

const usualStages = [
  option('initial', 'Initial', '初步接洽', 'Ban đầu', 'أولية'),
  option('requirement', 'Requirement', '需求确认', 'Xác định nhu cầu', 'المتطلبات'),
  option('proposal', 'Proposal', '方案报价', 'Đề xuất', 'العرض'),
  option('negotiation', 'Negotiation', '商务谈判', 'Đàm phán', 'التفاوض'),
  option('won', 'Won', '赢单', 'Thắng', 'تم الفوز'),
  option('lost', 'Lost', '输单', 'Thua', 'خسارة'),
  option('on_hold', 'On Hold', '搁置', 'Tạm dừng', 'معلّقة'),
]

/** Saigon Lotus has words and an order of its own, and one stage more. */
const lotusStages = [
  option('requirement', 'Brief', '需求沟通', 'Lấy yêu cầu', 'الموجز'),
  option('initial', 'First call', '首次联系', 'Gọi lần đầu', 'المكالمة الأولى'),
  option('site_survey', 'Site survey', '上门量房', 'Khảo sát', 'معاينة الموقع'),
  option('proposal', 'Design sent', '已发方案', 'Đã gửi thiết kế', 'أُرسل التصميم'),
  option('negotiation', 'Price talks', '议价中', 'Thương lượng giá', 'مناقشة السعر'),
  option('on_hold', 'Paused', '暂停', 'Tạm hoãn', 'متوقفة'),
  option('won', 'Signed', '已签约', 'Đã ký', 'تم التوقيع'),
  option('lost', 'Dropped', '已放弃', 'Đã bỏ', 'متروكة'),
]

export const stagesOf = (workspaceId: string) => (workspaceId === 'ws-lotus' ? lotusStages : usualStages)

/** Forward only, but from a hold or a workspace's own stage to anywhere; a closed one stays, and none gets into an own stage. */
export function mayMove(from: string, to: string) {
  const placeOf = (stage: string) => KNOWN_STAGES.findIndex(known => known === stage)
  if (from === to) return true
  if (placeOf(to) < 0 || from === 'won' || from === 'lost') return false
  return from === 'on_hold' || placeOf(to) > placeOf(from)
}
