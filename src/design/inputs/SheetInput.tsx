import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {DvInput, type DvInputProps} from './DvInput'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'

/** What a sheet asks for, under its name; a star says that it must be filled in. */
export function SheetField({label, required, children}: {label: string; required?: boolean; children: ReactNode}) {
  return (
    <View style={styles.field}>
      <DvText weight="medium" color="secondary">
        {label}
        {required && <DvText color="danger"> *</DvText>}
      </DvText>
      {children}
    </View>
  )
}

export function SheetInput({label, ...input}: DvInputProps & {label: string}) {
  return (
    <SheetField label={label} required>
      <DvInput accessibilityLabel={label} autoCapitalize="none" {...input} />
    </SheetField>
  )
}

const styles = StyleSheet.create({field: {gap: tokens.spacing.sm}})
