import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import type {DvInputProps} from './DvInput'
import {EchoInput} from './EchoInput'

interface SheetFieldProps {
  label: string
  required?: boolean
  /** The name as a faint caption. */
  quiet?: boolean
  /** Stands at the end of the name's line. */
  aside?: ReactNode
  children: ReactNode
}

const LABEL = {weight: 'medium', color: 'secondary'} as const
const QUIET_LABEL = {variant: 'caption', color: 'tertiary'} as const

/** What a sheet asks for, under its name; a star says that it must be filled in. */
export function SheetField({label, required, quiet, aside, children}: SheetFieldProps) {
  const name = (
    <DvText {...(quiet ? QUIET_LABEL : LABEL)} style={styles.name}>
      {label}
      {required && <DvText color="danger"> *</DvText>}
    </DvText>
  )
  return (
    <View style={styles.field}>
      {aside ? (
        <View style={styles.line}>
          {name}
          {aside}
        </View>
      ) : (
        name
      )}
      {children}
    </View>
  )
}

export function SheetInput({label, ...input}: DvInputProps & {label: string}) {
  return (
    <SheetField label={label} required>
      <EchoInput accessibilityLabel={label} autoCapitalize="none" {...input} />
    </SheetField>
  )
}

const styles = StyleSheet.create({
  field: {gap: tokens.spacing.sm},
  line: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: tokens.spacing.sm},
  name: {flexShrink: 1},
})
