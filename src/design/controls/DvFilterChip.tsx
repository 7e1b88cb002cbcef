import {DvChip, type DvChipProps} from './DvChip'

type DvFilterChipProps = Pick<DvChipProps, 'label' | 'selected' | 'onPress' | 'disabled' | 'style'>

export function DvFilterChip(props: DvFilterChipProps) {
  return <DvChip {...props} appearance="subtle" size="base" />
}
