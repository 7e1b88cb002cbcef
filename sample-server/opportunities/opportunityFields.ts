import {Hono} from 'hono'
import {signedIn, type Env} from '../access'
import {ok} from '../answers'
import {inOrder} from '../entity/fieldDefinitions'
import {label} from '../label'
import type {World} from '../world'
import {stagesOf} from './opportunityStages'

export const opportunityFieldsOf = (workspaceId: string) =>
  inOrder([
    {key: 'name', type: 'text', label: label('Name', '名称', 'Tên', 'الاسم'), isBuiltin: true, isRequired: true},
    {key: 'stage', type: 'select', label: label('Stage', '阶段', 'Giai đoạn', 'المرحلة'), isBuiltin: true, options: stagesOf(workspaceId)},
    {
      key: 'scopeOfWork',
      type: 'text',
      label: label('Scope of work', '工作范围', 'Phạm vi công việc', 'نطاق العمل'),
      isRequired: true,
      showInProfile: true,
    },
    {key: 'competitor', type: 'text', label: label('Competitor', '竞品', 'Đối thủ', 'المنافس'), showInProfile: true},
    {
      key: 'discountAsked',
      type: 'number',
      label: label('Discount asked (%)', '客户要求优惠（%）', 'Chiết khấu khách yêu cầu (%)', 'الخصم المطلوب (%)'),
      visibilityCondition: {fieldKey: 'stage', value: 'negotiation'},
    },
  ])

export const opportunityFieldRoutes = (world: World) =>
  new Hono<Env>().get('/', signedIn(world), c => ok(c, opportunityFieldsOf(c.get('session').workspace.id)))
