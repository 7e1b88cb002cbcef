/*
 * Collects the screens and overlays that need a whole window, keyed by the name under which each
 * is opened. Some stages render a piece directly with visible set; others go through After, which
 * draws a list page and then makes the call that asks for the overlay. Handlers mostly do nothing,
 * so that a piece stays as it was first drawn. The picker and record stages are merged into the
 * same record, and one address shows one entry.
 */
import {useEffect, useState, type ReactNode} from 'react'
import {View} from 'react-native'
import {showToast, type ToastKind} from '@/core/feedback/toastStore'
import {translate} from '@/core/language/i18n'
import {AppBootGate} from '@/design/root/AppBootGate'
import {ChoiceSheet} from '@/design/sheets/ChoiceSheet'
import {showActionSheet, showConfirm} from '@/design/sheets/confirmSheet'
import {DvBottomSheet} from '@/design/sheets/DvBottomSheet'
import {DvButton} from '@/design/controls/DvButton'
import {DvDetailPage} from '@/design/pages/DvDetailPage'
import {DvDialog} from '@/design/layers/DvDialog'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvFormPage} from '@/design/pages/DvFormPage'
import {DvIcon} from '@/design/content/DvIcon'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {DvImagePreview} from '@/design/layers/DvImagePreview'
import {DvInput} from '@/design/inputs/DvInput'
import {DvListItem} from '@/design/lists/DvListItem'
import {DvListPage} from '@/design/pages/DvListPage'
import {DvListSearchBar} from '@/design/lists/DvListSearchBar'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {DvSortableList} from '@/design/lists/DvSortableList'
import {DvStatusTag} from '@/design/content/DvStatusTag'
import {DvSurface} from '@/design/content/DvSurface'
import {DvText} from '@/design/content/DvText'
import {EnvBanner} from '@/design/root/EnvBanner'
import {RequestSheet} from '@/design/sheets/RequestSheet'
import {SaveSheet} from '@/design/sheets/SaveSheet'
import {SheetInput} from '@/design/inputs/SheetInput'
import {tokens} from '@/design/theme/tokens'
import {FormStage} from './FormStage'
import {pickerStages} from './pickerStages'
import {CustomerActionPreferenceSheet} from '@/entity/cardActions/CustomerActionPreferenceSheet'
import {recordPageStages} from './recordPageStages'
import {samples} from '@/kit/samples'

const nothing = () => undefined

/**
 * In milliseconds, so ten minutes: a toast stays up instead of vanishing while the page is being
 * looked at.
 */
const LONG = 600_000

/**
 * Every key divisible by 3 gets the long company name, because the remainder 0 is falsy. Of the
 * keys '0' to '11' these are '0', '3', '6' and '9', so long and short titles alternate down the
 * list.
 */
const row = (key: string) => (
  <DvListItem
    title={Number(key) % 3 ? samples.company : samples.longCompany}
    subtitle={samples.place}
    statusTag={<DvStatusTag label={samples.open} variant="info" />}
    onPress={nothing}
  />
)

/**
 * With rows at 0 the data is an empty array, which brings up the ListEmptyComponent.
 */
function ListPage({rows = 12}: {rows?: number}) {
  return (
    <DvListPage
      title={samples.pool}
      navRight={<DvIconButton icon="ellipsis-horizontal" label={translate('common.more')} />}
      fixedHeader={
        <View style={{paddingTop: tokens.spacing.md, paddingHorizontal: tokens.spacing.base}}>
          <DvListSearchBar
            search=""
            onSearchChange={nothing}
            placeholder={translate('common.searchPlaceholder')}
            activeFilterCount={2}
            onOpenFilter={nothing}
            onCreate={nothing}
          />
        </View>
      }
      listProps={{
        data: Array.from({length: rows}, (_, index) => String(index)),
        // The items are the index strings themselves, so they are unique and can serve as keys.
        keyExtractor: key => key,
        renderItem: ({item}) => row(item),
        // The space lies between rows only; a margin on the row would also add it after the last.
        ItemSeparatorComponent: () => <View style={{height: tokens.spacing.sm}} />,
        ListEmptyComponent: <DvEmpty icon="people-outline" title={samples.nothing} />,
      }}
      onRefresh={nothing}
    />
  )
}

/**
 * The values are fixed and no change handler is passed. One field carries an error text and one is
 * multiline, to show these states beside a plain field.
 */
function FormPage() {
  return (
    <DvFormPage
      title={samples.addCustomer}
      bottomBar={
        <View style={{padding: tokens.spacing.base}}>
          <DvButton fullWidth>{translate('common.save')}</DvButton>
        </View>
      }
    >
      <DvInput label={samples.person} value={samples.company} />
      <DvInput label={samples.phone} value="50" errorText={samples.mustBeNumber} />
      <DvInput placeholder={samples.remarksHint} multiline numberOfLines={4} />
    </DvFormPage>
  )
}

/**
 * The order is kept here, so a finished move has to come back through onReorder to last.
 */
function Sortable() {
  // The labels are the items themselves, so they must differ for the list to tell its rows apart.
  const [order, setOrder] = useState([samples.mine, samples.team, samples.pool])
  return (
    <DvSurface variant="card" style={{flex: 1}}>
      <DvSortableList
        order={order}
        onReorder={setOrder}
        rowHeight={56}
        renderRow={label => <DvText style={{paddingHorizontal: tokens.spacing.base}}>{label}</DvText>}
      />
    </DvSurface>
  )
}

/** A page with something over it that is asked for by a call. */
function After({call}: {call: () => void}) {
  // The effect runs after the list page is mounted, so the overlay has a page beneath it. It runs
  // again whenever call is a different function, so a call should keep its identity between
  // renders; the ask functions below do so as module constants.
  useEffect(call, [call])
  return <ListPage />
}

/**
 * Takes the kind first and returns the call, which is the form After expects. Nothing is shown
 * until that inner function runs.
 */
const toast = (kind: ToastKind) => () => showToast({kind, message: samples.saved, durationMs: LONG})

/**
 * A function and not a constant, so that translate runs when the stage is shown. The app's start
 * sets the language only after the modules are loaded, and a constant would be translated before
 * that. The confirm call and the busy sheet share it, so they show the same request.
 */
const deletion = () => ({
  title: samples.deleteTitle,
  body: samples.deleteBody,
  confirmText: translate('common.delete'),
  destructive: true,
  onConfirm: nothing,
})

const askToDelete = () => showConfirm(deletion())

/**
 * Adds a primaryAction to the usual confirm and cancel, and leaves out destructive, unlike the
 * deletion above.
 */
const askWithThirdWay = () =>
  showConfirm({
    title: samples.deleteTitle,
    body: samples.deleteBody,
    confirmText: translate('common.confirm'),
    onConfirm: nothing,
    primaryAction: {label: samples.addCustomer, onPress: nothing},
  })

/**
 * Covers the variants of an action in one sheet: with an icon, with a long label, and a subtle one
 * without an icon. The header has an action of its own at the left.
 */
const offerActions = () =>
  showActionSheet({
    title: samples.company,
    headerLeftAction: {icon: 'settings-outline', accessibilityLabel: translate('more.settings'), onPress: nothing},
    actions: [
      {key: 'filter', label: translate('common.filter'), leadingIcon: 'funnel-outline', onPress: nothing},
      {key: 'tags', label: translate('common.editTags'), leadingIcon: 'pricetags-outline', onPress: nothing},
      {key: 'long', label: samples.longCompany, leadingIcon: 'people-outline', onPress: nothing},
      {key: 'more', label: translate('common.more'), subtle: true, onPress: nothing},
    ],
  })

// A picture without a file: a field with a horizon.
const PICTURE = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="800" height="600"><rect width="800" height="600" fill="#C6A15B"/><circle cx="600" cy="180" r="70" fill="#FFF"/><path d="M0 600V420L260 240L470 420L610 330L800 460V600Z" fill="#8C6522"/></svg>',
)}`

/** Pieces that fill a screen or lie over it, each on a screen of its own. */
export const stages: Record<string, () => ReactNode> = {
  // The keys end up in a path, so they must not contain a slash. Because of the spreads below, a
  // key used twice would silently keep only the later entry.
  DvListPage: () => <ListPage />,
  'DvListPage-empty': () => <ListPage rows={0} />,
  // Key '1' is not divisible by 3, so this row has the short company name while the page title is
  // the long one.
  DvDetailPage: () => (
    <DvDetailPage title={samples.longCompany} onRefresh={nothing}>
      {row('1')}
      <DvText>{samples.sentence}</DvText>
    </DvDetailPage>
  ),
  ...recordPageStages,
  'DvDetailPage-loading': () => (
    <DvDetailPage
      title={samples.company}
      loading
      loadingContent={
        <View style={{padding: tokens.spacing.base}}>
          <DvSkeleton height={120} />
        </View>
      }
    />
  ),
  'DvDetailPage-error': () => (
    <DvDetailPage
      title={samples.company}
      error
      errorContent={<DvEmpty icon="cloud-offline-outline" title={samples.failed} description={samples.failedHint} />}
    />
  ),
  'DvDetailPage-refreshing': () => (
    <DvDetailPage title={samples.company} hideBack onRefresh={nothing} refreshing>
      {row('1')}
    </DvDetailPage>
  ),
  DvFormPage: () => <FormPage />,
  DvSortableList: () => <Sortable />,
  // There is no stored order here: currentOrder is null. Saving resolves at once and stores
  // nothing.
  CustomerActionPreferenceSheet: () => (
    <CustomerActionPreferenceSheet visible entityType="lead" currentOrder={null} onClose={nothing} onSave={async () => {}} />
  ),
  // Laid over a list page so that the sheet can be judged against real content; the slots and bare
  // versions stand alone.
  DvBottomSheet: () => (
    <>
      <ListPage />
      <DvBottomSheet
        visible
        title={translate('common.filter')}
        onClose={nothing}
        footer={<DvButton style={{flex: 1}}>{translate('common.apply')}</DvButton>}
      >
        <View style={{paddingVertical: tokens.spacing.base}}>
          <DvText>{samples.sentence}</DvText>
        </View>
      </DvBottomSheet>
    </>
  ),
  'DvBottomSheet-slots': () => (
    <DvBottomSheet
      visible
      title={samples.company}
      titleIcon={<DvIcon name="pricetags-outline" size={16} />}
      headerLeft={<DvIconButton icon="chevron-back" label={translate('common.back')} />}
      headerRight={<DvIconButton icon="add" label={translate('map.route.add')} />}
      onClose={nothing}
      contentStyle={{paddingTop: tokens.spacing.base}}
    >
      <DvText>{samples.sentence}</DvText>
    </DvBottomSheet>
  ),
  'DvBottomSheet-bare': () => (
    <DvBottomSheet visible hideClose onClose={nothing}>
      <DvText>{samples.sentence}</DvText>
    </DvBottomSheet>
  ),
  // visible is constant and onClose does nothing, so the sheet can't be dismissed from here. One
  // of the two inputs shows an error.
  SaveSheet: () => (
    <SaveSheet visible title={samples.addCustomer} maxHeight="80%" saving={false} onSave={nothing} onClose={nothing}>
      <SheetInput label={samples.person} value={samples.company} />
      <SheetInput label={samples.phone} value="50" errorText={samples.mustBeNumber} />
    </SaveSheet>
  ),
  // The choices are plain strings, so labelOf returns them unchanged. current must equal one of
  // them to be marked.
  ChoiceSheet: () => (
    <ChoiceSheet
      visible
      title={samples.pool}
      maxHeight="60%"
      choices={[samples.mine, samples.team, samples.pool]}
      labelOf={choice => choice}
      current={samples.team}
      onChoose={nothing}
      onClose={nothing}
    />
  ),
  ...pickerStages,
  FormFields: () => <FormStage />,
  // Asked for through the same call that the app's code uses. The running version instead renders
  // RequestSheet directly, since it needs busy set from the start.
  showConfirm: () => <After call={askToDelete} />,
  'showConfirm-running': () => (
    <RequestSheet request={{kind: 'confirm', ...deletion()}} busy run={nothing} leave={nothing} />
  ),
  'showConfirm-three': () => <After call={askWithThirdWay} />,
  // Passes the function itself and not a new arrow, so the effect in After doesn't repeat on a
  // later render.
  showActionSheet: () => <After call={offerActions} />,
  'GlobalSnackbar-info': () => <After call={toast('info')} />,
  'GlobalSnackbar-success': () => <After call={toast('success')} />,
  'GlobalSnackbar-warning': () => <After call={toast('warning')} />,
  'GlobalSnackbar-error': () => <After call={toast('error')} />,
  DvDialog: () => (
    <DvDialog title={samples.company}>
      <DvText>{samples.sentence}</DvText>
      <DvButton>{translate('common.apply')}</DvButton>
    </DvDialog>
  ),
  // The picture is a data address, so it is shown without a network or a file.
  DvImagePreview: () => <DvImagePreview visible uri={PICTURE} onClose={nothing} />,
  AppBootGate: () => <AppBootGate />,
  // The banner comes before the list page, in the order in which the two are laid out.
  EnvBanner: () => (
    <>
      <EnvBanner />
      <ListPage />
    </>
  ),
}
