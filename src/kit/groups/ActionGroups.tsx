import {View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvAIIcon} from '@/design/content/DvAIIcon'
import {DvButton} from '@/design/controls/DvButton'
import {DvCountBadge} from '@/design/content/DvCountBadge'
import {DvIcon} from '@/design/content/DvIcon'
import {Tint} from '@/design/content/Tint'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {useColors} from '@/design/theme/useColors'
import {Group, States} from './Group'
import {samples} from '@/kit/samples'

const VARIANTS = ['contained', 'outlined', 'text'] as const
const ICONS = ['email-outline', 'lock-outline', 'chevron-back', 'arrow-forward', 'trending-up', 'call-outline'] as const

const nothing = () => undefined

export function ActionGroups() {
  const t = useT()
  const {primary} = useColors()
  return (
    <>
      <Group name="DvButton">
        {(['primary', 'danger'] as const).map(color => (
          <States key={color}>
            {VARIANTS.map(variant => (
              <DvButton key={variant} variant={variant} color={color} onPress={nothing}>
                {t(color === 'danger' ? 'common.delete' : 'common.save')}
              </DvButton>
            ))}
          </States>
        ))}
        <States>
          {VARIANTS.map(variant => (
            <DvButton key={variant} variant={variant} disabled>
              {t('common.save')}
            </DvButton>
          ))}
        </States>
        <States>
          {(['sm', 'base', 'lg'] as const).map(size => (
            <DvButton key={size} size={size} onPress={nothing}>
              {t('common.confirm')}
            </DvButton>
          ))}
        </States>
        <States>
          <DvButton icon="add" onPress={nothing}>
            {samples.addCustomer}
          </DvButton>
          <DvButton loading onPress={nothing}>
            {t('common.save')}
          </DvButton>
        </States>
        <DvButton fullWidth onPress={nothing}>
          {t('common.done')}
        </DvButton>
      </Group>
      <Group name="DvIcon · MirroredIcon · DvAIIcon · Tint">
        <States>
          {ICONS.map(name => (
            <DvIcon key={name} name={name} />
          ))}
          <DvAIIcon size={24} />
          <View style={{padding: 8, borderRadius: 8, overflow: 'hidden'}}>
            <Tint color={primary} />
            <DvAIIcon />
          </View>
        </States>
      </Group>
      <Group name="DvIconButton · DvCountBadge">
        <States>
          <DvIconButton icon="ellipsis-horizontal" label={t('common.more')} onPress={nothing} />
          <DvIconButton icon="add" label={samples.addCustomer} color={primary} onPress={nothing} />
          <DvIconButton icon="funnel-outline" label={t('common.filter')} disabled />
          {[7, 99, 100].map(count => (
            <View key={count}>
              <DvIcon name="notifications-outline" />
              <DvCountBadge count={count} style={BADGE_PLACE} />
            </View>
          ))}
        </States>
      </Group>
    </>
  )
}

const BADGE_PLACE = {position: 'absolute', top: -6, start: 12} as const
