import {translate} from '@/core/language/i18n'
import {showToast} from '@/core/feedback/toastStore'
import {packageInstaller} from '@/platform/updates/packageInstaller'

export async function openUnknownSourcesSettings(): Promise<void> {
  try {
    await packageInstaller.openPermission()
  } catch (error) {
    console.warn('[update] open unknown-sources settings failed', error)
    showToast({message: translate('update.openInstallSettingsFailed'), kind: 'error'})
  }
}
