import {useState, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
// eslint-disable-next-line no-restricted-imports -- gives every sheet on this page a small window of its own
import {Portal} from 'react-native-paper'
import {showToast, type ToastKind} from '@/core/toastStore'
import {useT} from '@/core/useT'
import {AppBootGate} from '@/design/AppBootGate'
import {showActionSheet, showConfirm, type SheetRequest} from '@/design/confirmSheet'
import {DvBottomSheet, type DvBottomSheetProps} from '@/design/DvBottomSheet'
import {DvButton} from '@/design/DvButton'
import {DvDetailPage} from '@/design/DvDetailPage'
import {DvEmpty} from '@/design/DvEmpty'
import {DvFormPage} from '@/design/DvFormPage'
import {DvIcon} from '@/design/DvIcon'
import {DvIconButton} from '@/design/DvIconButton'
import {DvListItem} from '@/design/DvListItem'
import {DvListPage} from '@/design/DvListPage'
import {DvListSearchBar} from '@/design/DvListSearchBar'
import {DvPageNav} from '@/design/DvPageNav'
import {DvPlainInput} from '@/design/DvPlainInput'
import {DvSkeleton} from '@/design/DvSkeleton'
import {DvText} from '@/design/DvText'
import {RequestSheet} from '@/design/RequestSheet'
import {ToastBar} from '@/design/ToastBar'
import {tokens} from '@/design/tokens'
import {useColors} from '@/design/useColors'
import {useDebouncedSearch} from '@/design/useDebouncedSearch'

const nothing = () => {}

/** Sheets, questions, toasts, page templates and the splash, each state beside the others. */
export function SheetsAndPages() {
  return (
    <View style={styles.all}>
      <Sheets />
      <Questions />
      <Toasts />
      <SearchRows />
      <Pages />
      <Stage name="AppBootGate" height={600}>
        <AppBootGate />
      </Stage>
      <Live />
    </View>
  )
}

/** A small window: sheets and pages fill it instead of the screen. */
function Stage({name, height, children}: {name: string; height: number; children: ReactNode}) {
  const {borderColor, bgPage} = useColors()
  return (
    <View style={styles.stage}>
      <DvText variant="code" color="tertiary">
        {name}
      </DvText>
      <View style={[styles.window, {height, borderColor, backgroundColor: bgPage}]}>
        <Portal.Host>{children}</Portal.Host>
      </View>
    </View>
  )
}

function Sheets() {
  const t = useT()
  const body = <DvText style={styles.text}>{t('common.rtlRestart.body')}</DvText>
  const footer = (
    <>
      <DvButton variant="outlined" style={styles.half}>
        {t('common.reset')}
      </DvButton>
      <DvButton style={styles.half}>{t('common.apply')}</DvButton>
    </>
  )
  const sheet = (name: string, props: Partial<DvBottomSheetProps>) => (
    <Stage name={`DvBottomSheet ${name}`} height={240}>
      <DvBottomSheet visible onClose={nothing} maxHeight={220} {...props}>
        {props.children ?? body}
      </DvBottomSheet>
    </Stage>
  )
  return (
    <>
      {sheet('title, footer', {title: t('common.filter'), footer})}
      {sheet('titleIcon, headerLeft, headerRight', {
        title: t('common.sort'),
        titleIcon: <DvIcon name="funnel-outline" size={16} />,
        headerLeft: <DvIconButton icon="chevron-back" label={t('common.back')} />,
        headerRight: <DvIconButton icon="add" label={t('map.route.add')} />,
      })}
      {sheet('hideClose, no title', {hideClose: true, dismissable: false})}
    </>
  )
}

function Questions() {
  const t = useT()
  const question = {
    kind: 'confirm' as const,
    title: t('common.rtlRestart.title'),
    body: t('common.rtlRestart.body'),
    confirmText: t('common.confirm'),
    onConfirm: nothing,
  }
  const actions: SheetRequest = {
    kind: 'action',
    title: t('common.more'),
    headerLeftAction: {icon: 'settings-outline', accessibilityLabel: t('common.more'), onPress: nothing},
    actions: [
      {key: 'edit', label: t('common.editTags'), leadingIcon: 'pricetag-outline', onPress: nothing},
      {key: 'delete', label: t('common.delete'), leadingIcon: 'trash-outline', onPress: nothing},
      {key: 'later', label: t('common.rtlRestart.later'), subtle: true, onPress: nothing},
    ],
  }
  const stage = (name: string, request: SheetRequest, busy = false) => (
    <Stage name={name} height={300}>
      <RequestSheet request={request} busy={busy} run={nothing} leave={nothing} />
    </Stage>
  )
  return (
    <>
      {stage('showConfirm', question)}
      {stage('showConfirm destructive', {...question, confirmText: t('common.delete'), destructive: true})}
      {stage('showConfirm, its handler running', question, true)}
      {stage('showConfirm primaryAction', {...question, primaryAction: {label: t('common.save'), onPress: nothing}})}
      {stage('showActionSheet', actions)}
    </>
  )
}

const TOASTS: ToastKind[] = ['info', 'success', 'warning', 'error']

function Toasts() {
  const t = useT()
  return TOASTS.map(kind => <ToastBar key={kind} kind={kind} message={t('common.actionFailed')} />)
}

function SearchRows() {
  const t = useT()
  const {search, onSearchChange} = useDebouncedSearch()
  const row = {onSearchChange, placeholder: t('common.searchPlaceholder'), onOpenFilter: nothing}
  return (
    <>
      <DvListSearchBar {...row} search={search} activeFilterCount={0} />
      <DvListSearchBar {...row} search="Marina" activeFilterCount={12} onCreate={nothing} onOpenMore={nothing} />
    </>
  )
}

const ROWS = Array.from({length: 400}, (_, index) => `Marina Gulf Trading ${index + 1}`)

function Pages() {
  const t = useT()
  const bar = (
    <View style={styles.bar}>
      <DvButton fullWidth>{t('common.save')}</DvButton>
    </View>
  )
  return (
    <>
      <Stage name="DvPageNav without onBack" height={60}>
        <DvPageNav title={t('common.appName')} />
      </Stage>
      <Stage name="DvListPage" height={420}>
        <DvListPage
          title={t('common.appName')}
          navRight={<DvIconButton icon="add" label={t('map.route.add')} />}
          onRefresh={nothing}
          listProps={{
            data: ROWS,
            keyExtractor: row => row,
            renderItem: ({item}) => <DvListItem title={item} subtitle={t('common.today')} onPress={nothing} />,
            contentContainerStyle: styles.rows,
          }}
        />
      </Stage>
      <Stage name="DvListPage, empty" height={420}>
        <DvListPage
          title={t('common.appName')}
          hideBack
          onRefresh={nothing}
          refreshing
          listProps={{data: [], renderItem: null, ListEmptyComponent: <DvEmpty title={t('common.noData')} />}}
        />
      </Stage>
      <Stage name="DvDetailPage" height={300}>
        <DvDetailPage title={t('common.appName')} bottomBar={bar} onRefresh={nothing}>
          <DvText>{t('common.rtlRestart.body')}</DvText>
        </DvDetailPage>
      </Stage>
      <Stage name="DvDetailPage loading" height={200}>
        <DvDetailPage title={t('common.appName')} loading loadingContent={<DvSkeleton height={80} />} />
      </Stage>
      <Stage name="DvDetailPage error" height={400}>
        <DvDetailPage
          title={t('common.appName')}
          error
          errorContent={
            <DvEmpty title={t('common.loadFailed')} buttonText={t('common.retry')} onButtonPress={nothing} />
          }
        />
      </Stage>
      <Stage name="DvFormPage" height={300}>
        <DvFormPage title={t('common.editTags')} bottomBar={bar}>
          <DvPlainInput label={t('common.status')} />
          <DvPlainInput label={t('common.version')} errorText={t('common.required')} />
        </DvFormPage>
      </Stage>
    </>
  )
}

/** The real thing, over the whole screen. */
function Live() {
  const t = useT()
  const [open, setOpen] = useState(false)
  const [text, setText] = useState('')
  const ask = (onConfirm: () => unknown) =>
    showConfirm({
      title: t('common.delete'),
      body: t('common.rtlRestart.body'),
      confirmText: t('common.confirm'),
      onConfirm,
    })
  const slowly = () => new Promise(resolve => setTimeout(resolve, 1500))
  const choose = () =>
    showActionSheet({
      title: t('common.more'),
      actions: [
        {key: 'delete', label: t('common.delete'), onPress: () => ask(slowly)},
        {key: 'fail', label: t('common.loadFailed'), onPress: () => Promise.reject(new Error('tried out'))},
      ],
    })
  return (
    <>
      <DvButton onPress={() => setOpen(true)}>DvBottomSheet</DvButton>
      <DvButton onPress={() => ask(slowly)}>showConfirm</DvButton>
      <DvButton onPress={choose}>showActionSheet</DvButton>
      <DvButton onPress={() => showToast({message: t('common.actionSuccess'), kind: 'success'})}>showToast</DvButton>
      <DvBottomSheet
        visible={open}
        onClose={() => setOpen(false)}
        title={t('common.editTags')}
        footer={
          <DvButton style={styles.half} onPress={() => ask(() => setOpen(false))}>
            {t('common.save')}
          </DvButton>
        }
      >
        <View style={styles.text}>
          <DvPlainInput label={t('common.status')} value={text} onChangeText={setText} />
        </View>
      </DvBottomSheet>
    </>
  )
}

const styles = StyleSheet.create({
  all: {gap: tokens.spacing.base},
  stage: {gap: tokens.spacing.xs},
  window: {overflow: 'hidden', borderWidth: 1},
  text: {paddingVertical: tokens.spacing.base},
  half: {flex: 1},
  bar: {padding: tokens.spacing.base},
  rows: {gap: tokens.spacing.sm},
})
