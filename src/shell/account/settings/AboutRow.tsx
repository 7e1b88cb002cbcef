import Constants from 'expo-constants'

import {dotted} from '@/core/language/dotted'
import {useLanguage, useT} from '@/core/language/useT'
import {overTheAir} from '@/platform/updates/overTheAir'
import {checkOtaUpdate} from '@/shell/updates/checkOtaUpdate'
import {useOtaUpdateStore} from '@/shell/updates/useOtaUpdateStore'
import {SettingRow} from './SettingRow'

const {version, ios, android} = Constants.expoConfig ?? {}

/** "v1.0.0 · 12": the version and the build, as the app was made. */
export const VERSION = `v${version || '1.0.0'} · ${ios?.buildNumber || android?.versionCode || '—'}`

const UPDATE_ID = overTheAir.runningUpdateId?.slice(0, 8)

function openUpdate() {
  const {available, info, reopen} = useOtaUpdateStore.getState()
  if (available && info) reopen()
  else void checkOtaUpdate(false)
}

/** Which code is running; leads to newer code. */
export function AboutRow() {
  const t = useT()
  const language = useLanguage()
  const available = useOtaUpdateStore(state => state.available)
  const running = UPDATE_ID ? t('more.aboutUpdateBatch', {id: UPDATE_ID}) : t('more.aboutBuiltIn')
  return (
    <SettingRow
      icon="information-circle-outline"
      title={t('more.about')}
      subtitle={available ? t('more.aboutNewVersion') : dotted(language, VERSION, running)}
      badge={available ? t('more.updateNewBadge') : undefined}
      showChevron={available}
      onPress={openUpdate}
    />
  )
}
