import {StyleSheet, View} from 'react-native'
import {retrying} from '@/core/feedback/retrying'
import {dotted} from '@/core/language/dotted'
import {formatDay} from '@/core/language/dateOnly'
import {formatAmount} from '@/core/language/format'
import {useLanguage, useT} from '@/core/language/useT'
import {DvStatusTag} from '@/design/content/DvStatusTag'
import {DvText} from '@/design/content/DvText'
import {ErrorLine} from '@/design/content/ErrorLine'
import {DvButton} from '@/design/controls/DvButton'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {DetailSectionCard, SectionCaption, SectionEntry} from '@/entity/profile/DetailSectionCard'
import type {OrderPayment} from '@/features/sales/orderService'

interface PaymentsSectionProps {
  /** Null when they could not be loaded. */
  payments: OrderPayment[] | null
  loading: boolean
  onRetry: () => void
  /** For approval. */
  onSubmit: (payment: OrderPayment) => void
}

const isCounted = (status: OrderPayment['status']) => !status || status === 'confirmed'

const maySubmit = ({id, status, approvalStatus}: OrderPayment) =>
  Boolean(id) && !isCounted(status) && approvalStatus !== 'pending' && approvalStatus !== 'rejected'

/** What its tag says while it doesn't count. */
function waitingTag({approvalStatus}: OrderPayment) {
  if (approvalStatus === 'rejected') return {variant: 'danger', text: 'approvals.status.rejected'} as const
  return {variant: 'warning', text: approvalStatus === 'pending' ? 'approvals.status.pending' : 'orders.payment.statusPending'} as const
}

export function PaymentsSection({payments, loading, onRetry, onSubmit}: PaymentsSectionProps) {
  const t = useT()
  return (
    <DetailSectionCard title={t('orders.payment.listTitle')}>
      {!payments && (
        <View style={styles.line}>
          <ErrorLine message={t('common.loadFailed')} />
          <DvButton variant="text" size="sm" loading={loading} disabled={loading} onPress={retrying(onRetry)}>
            {t('common.retry')}
          </DvButton>
        </View>
      )}
      {payments?.length === 0 && <SectionCaption>{t('orders.payment.empty')}</SectionCaption>}
      {payments?.map((payment, index) => (
        <SectionEntry key={payment.id ?? index} isFirst={index === 0}>
          <PaymentRow payment={payment} />
          {maySubmit(payment) && (
            <DvButton variant="text" size="sm" compact style={styles.submit} onPress={() => onSubmit(payment)}>
              {t('orders.payment.submitApproval')}
            </DvButton>
          )}
        </SectionEntry>
      ))}
    </DetailSectionCard>
  )
}

function PaymentRow({payment}: {payment: OrderPayment}) {
  const {amount, method, paidAt, status} = payment
  const t = useT()
  const language = useLanguage()
  const {warningText} = useColors()
  const counts = isCounted(status)
  const howAndWhen = dotted(language, method, formatDay(paidAt, language))
  const tag = waitingTag(payment)
  return (
    <View accessible>
      <View style={styles.line}>
        <DvText color="title" weight="medium">
          {formatAmount(amount, language) ?? '-'}
        </DvText>
        {!counts && <DvStatusTag variant={tag.variant} label={t(tag.text)} />}
      </View>
      {howAndWhen !== '' && <SectionCaption>{howAndWhen}</SectionCaption>}
      {!counts && (
        <DvText variant="caption" style={{color: warningText}}>
          {t('orders.payment.notCounted')}
        </DvText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  line: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: tokens.spacing.md},
  submit: {alignSelf: 'flex-end'},
})
