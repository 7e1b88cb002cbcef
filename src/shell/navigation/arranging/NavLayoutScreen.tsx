import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {failureText} from '@/core/feedback/failureText'
import {showToast} from '@/core/feedback/toastStore'
import {useAction} from '@/core/feedback/useAction'
import {useT} from '@/core/language/useT'
import {DvButton} from '@/design/controls/DvButton'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvFormPage} from '@/design/pages/DvFormPage'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {DvText} from '@/design/content/DvText'
import {goBack} from '@/design/pages/goBack'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {useWayOn} from '@/entity/page/useWayOn'
import {NavLayoutForm, type PickerTarget} from './NavLayoutForm'
import {NavSlotPickerSheet} from './NavSlotPickerSheet'
import {useNavLayoutDraft, type NavLayoutDraft} from './useNavLayoutDraft'
import {useNavPreferenceStore} from './useNavPreferenceStore'

export function NavLayoutScreen() {
  const t = useT()
  const draft = useNavLayoutDraft()
  const [target, setTarget] = useState<PickerTarget | null>(null)
  const [save, saving] = useSaving(draft)
  const saved = useSavedLayout()
  return (
    <DvFormPage
      title={t('navLayout.title')}
      bottomBar={<SaveBar onSave={save} saving={saving} disabled={!saved.known || !draft.changed} />}
      sheets={<Picker draft={draft} target={target} onClose={() => setTarget(null)} />}
    >
      <DvText variant="caption" color="secondary">
        {t('navLayout.intro')}
      </DvText>
      {/* A choice made while the page saves would be lost with it. */}
      {saved.known && <NavLayoutForm draft={draft} onPick={saving ? undefined : setTarget} />}
      {saved.loading && <DvSkeleton height={96} />}
      {saved.failed && (
        <DvEmpty
          icon="cloud-offline-outline"
          title={t('common.loadFailed')}
          buttonText={t('common.retry')}
          onButtonPress={saved.loadAgain}
        />
      )}
    </DvFormPage>
  )
}

/** Nothing can be edited before the saved choice is known: saving would replace it by the defaults. */
function useSavedLayout() {
  const {loaded, loading, error, load} = useNavPreferenceStore()
  const loadAgain = () => void load({force: true})
  useEffect(() => {
    if (useNavPreferenceStore.getState().error !== null) void load({force: true})
  }, [load])
  const busy = loading || !loaded
  return {loading: busy, failed: !busy && error !== null, known: !busy && error === null, loadAgain}
}

function useSaving(draft: NavLayoutDraft) {
  const t = useT()
  const wayOn = useWayOn()
  async function save() {
    await draft.save()
    showToast({message: t('navLayout.saved'), kind: 'info'})
    wayOn(goBack)
  }
  return useAction('navLayout.save', save, {message: error => failureText(error, t('navLayout.saveFailed'))})
}

function SaveBar({onSave, saving, disabled}: {onSave: () => void; saving: boolean; disabled: boolean}) {
  const t = useT()
  const {bgCard, divider} = useColors()
  const {bottom} = useSafeAreaInsets()
  const surface = {backgroundColor: bgCard, borderTopColor: divider, paddingBottom: tokens.spacing.base + bottom}
  return (
    <View style={[styles.bar, surface]}>
      <DvButton fullWidth onPress={onSave} loading={saving} disabled={disabled || saving}>
        {t('common.save')}
      </DvButton>
    </View>
  )
}

interface PickerProps {
  draft: NavLayoutDraft
  target: PickerTarget | null
  onClose: () => void
}

function Picker({draft, target, onClose}: PickerProps) {
  const t = useT()
  const common = {visible: target !== null, modules: draft.availableModules, onClose}
  if (target === null || target === 'shortcuts') {
    return (
      <NavSlotPickerSheet
        {...common}
        multi
        title={t('navLayout.pickShortcuts')}
        selected={draft.shortcutKeys}
        onChange={draft.toggleShortcut}
      />
    )
  }
  const current = draft.slots[target]
  return (
    <NavSlotPickerSheet
      {...common}
      title={t('navLayout.slotLabel', {index: target + 1})}
      selected={current ? [current.key] : []}
      takenByOtherSlot={draft.slots[target === 0 ? 1 : 0]?.key}
      takenHint={t('navLayout.alreadyUsed')}
      onChange={key => {
        draft.setSlot(target, key)
        onClose()
      }}
    />
  )
}

const styles = StyleSheet.create({
  bar: {padding: tokens.spacing.base, borderTopWidth: StyleSheet.hairlineWidth},
})
