import {StyleSheet, View} from 'react-native'
import {intlLocaleOf} from '@/core/language/format'
import {useLanguage, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {DvChip} from '@/design/controls/DvChip'
import {SheetField} from '@/design/inputs/SheetInput'
import {tokens} from '@/design/theme/tokens'
import type {UnlinkedCheckins} from './useUnlinkedCheckins'

/** On the device's clock, as the person saw it when checking in. */
function timeOf(capturedAt: string | undefined, lang: string) {
  const moment = new Date(capturedAt ?? NaN)
  if (Number.isNaN(moment.getTime())) return '--:--'
  return moment.toLocaleTimeString(intlLocaleOf(lang), {hour: '2-digit', minute: '2-digit'})
}

/** Offers to prove a visit by a check-in that was made before. */
export function UnlinkedCheckinChips({checkins, chosenId, choose, disabled}: UnlinkedCheckins & {disabled: boolean}) {
  const t = useT()
  const lang = useLanguage()
  if (checkins.length === 0) return null
  const chipOf = (id: string | null) => ({selected: id === chosenId, disabled, onPress: () => choose(id)})
  return (
    <SheetField quiet label={t('checkin.association.title')}>
      <DvText size="xs" color="tertiary">
        {t('checkin.association.hint')}
      </DvText>
      <View style={styles.chips}>
        <DvChip {...chipOf(null)} appearance="solid" label={t('checkin.association.none')} />
        {checkins.map(({id, capturedAt}) => (
          <DvChip key={id} {...chipOf(id)} appearance="solid" icon="camera-outline" label={timeOf(capturedAt, lang)} />
        ))}
      </View>
    </SheetField>
  )
}

const styles = StyleSheet.create({chips: {flexDirection: 'row', flexWrap: 'wrap', gap: tokens.spacing.sm}})
