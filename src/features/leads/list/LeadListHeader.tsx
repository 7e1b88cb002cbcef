import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvSegmentedTabs} from '@/design/controls/DvSegmentedTabs'
import {DvNavBackButton} from '@/design/pages/DvNavBackButton'
import {tokens} from '@/design/theme/tokens'
import type {CustomerListScope} from '@/features/customers/customerService'
import {useModuleNavBack} from '@/shell/navigation/useModuleNavBack'

const SCOPE_LABELS = {my: 'leads.tabMy', assigned: 'leads.tabAssigned', publicSea: 'leads.tabPublicSea'} as const

interface LeadListHeaderProps {
  scope: CustomerListScope
  scopes: CustomerListScope[]
  /** Hears only of another scope. */
  onScopeChange: (scope: CustomerListScope) => void
  /** The rows below the tabs. */
  children: ReactNode
}

export function LeadListHeader({scope, scopes, onScopeChange, children}: LeadListHeaderProps) {
  const t = useT()
  const {onBack, hideBack} = useModuleNavBack()
  return (
    <View style={styles.header}>
      <View style={styles.nav}>
        {!hideBack && <DvNavBackButton onBack={onBack} />}
        <DvSegmentedTabs
          density="sm"
          value={scope}
          options={scopes.map(value => ({value, label: t(SCOPE_LABELS[value])}))}
          onChange={pressed => pressed !== scope && onScopeChange(pressed)}
          style={styles.tabs}
        />
      </View>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  header: {gap: tokens.spacing.sm, paddingHorizontal: tokens.spacing.base, paddingBottom: tokens.spacing.xs},
  nav: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  tabs: {flex: 1},
})
