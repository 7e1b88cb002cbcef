import {DvText, type DvTextProps} from '@/design/content/DvText'

export interface LabelledFigureProps {
  label: string
  value: string
  /** Of the value. */
  color?: DvTextProps['color']
}

export function LabelledFigure({label, value, color}: LabelledFigureProps) {
  return (
    <DvText variant="caption" color="secondary">
      {label}{' '}
      <DvText variant="caption" weight="semibold" color={color}>
        {value}
      </DvText>
    </DvText>
  )
}
