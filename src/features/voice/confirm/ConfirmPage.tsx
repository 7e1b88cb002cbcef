import {DvIconButton} from '@/design/controls/DvIconButton'
import {DvFormPage, type DvFormPageProps} from '@/design/pages/DvFormPage'
import {goBack} from '@/design/pages/goBack'

/** The page has come up from below, so it is closed rather than left by an arrow. */
export function ConfirmPage(page: DvFormPageProps) {
  return <DvFormPage {...page} hideBack navRight={<DvIconButton icon="close" label="close" onPress={goBack} />} />
}
