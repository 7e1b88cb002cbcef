import {textsIn} from '@/core/http/listIn'
import {dotted} from '@/core/language/dotted'
import {formatDate, formatDateTime} from '@/core/language/format'
import {useLanguage, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {Section} from '@/entity/profile/Section'
import {Bottlenecks} from './Bottlenecks'
import {FigureChips} from './FigureChips'
import {KeyCustomerCard} from './KeyCustomerCard'
import {PersonRows} from './PersonRows'
import {amountText, countText, entriesIn, percentText} from './reportFormat'
import {
  STAGE_KEYS,
  type CsReport,
  type PersonReview,
  type SalesReportSnapshot,
  type SalesTeamReport,
  type TrafficReport,
} from './salesReportService'
import {TileGrid} from './TileGrid'

export function ReportBody({snapshot}: {snapshot: SalesReportSnapshot}) {
  const t = useT()
  const language = useLanguage()
  const {report, insights} = snapshot.payload ?? {}
  const reviews = entriesIn(insights?.peopleReview)
  const keyCustomers = entriesIn(insights?.keyCustomers)
  return (
    <>
      <DvText variant="caption" color="tertiary">
        {dotted(
          language,
          `${t('salesReport.reportAt')}：${formatDateTime(snapshot.reportAt, language) || '-'}`,
          insights?.aiSkipped === true && t('salesReport.aiSkippedNote'),
        )}
      </DvText>
      <TrafficSection traffic={report?.traffic ?? {}} />
      <CsSection cs={report?.cs ?? {}} reviews={reviews} />
      <SalesSection sales={report?.sales ?? {}} reviews={reviews} />
      {keyCustomers.length > 0 && (
        <Section title={t('salesReport.insight.keyCustomers')}>
          {keyCustomers.map((customer, index) => (
            <KeyCustomerCard key={index} customer={customer} />
          ))}
        </Section>
      )}
    </>
  )
}

function TrafficSection({traffic}: {traffic: TrafficReport}) {
  const t = useT()
  const date = formatDate(traffic.trafficDateStr, useLanguage())
  const currencies = textsIn(traffic.unconvertedCurrencies).join('、')
  return (
    <Section title={t('salesReport.section.traffic')} subtitle={date && t('salesReport.traffic.dateRange', {date})}>
      <TileGrid
        tiles={[
          {key: 'totalLeads', label: t('salesReport.traffic.totalLeads'), value: countText(traffic.totalLeads)},
          {key: 'adChannelLeads', label: t('salesReport.traffic.adChannelLeads'), value: countText(traffic.adChannelLeads)},
          {
            key: 'adSpend',
            label: t('salesReport.traffic.adSpend'),
            value: `${amountText(traffic.adSpend)} USD`,
            note: currencies && `(${t('salesReport.traffic.unconvertedSuffix', {currencies})})`,
          },
          {key: 'cpl', label: t('salesReport.traffic.costPerLead'), value: amountText(traffic.costPerLead)},
          {key: 'cac', label: t('salesReport.traffic.costPerCustomer'), value: amountText(traffic.costPerCustomer)},
          {key: 'cac7', label: t('salesReport.traffic.costPerCustomer7d'), value: amountText(traffic.costPerCustomer7d)},
        ]}
      />
    </Section>
  )
}

const CS_COUNTS = ['followedLeads', 'conversions', 'revisits'] as const

function CsSection({cs: {team, perPerson, bottlenecks}, reviews}: {cs: CsReport; reviews: PersonReview[]}) {
  const t = useT()
  const counts = (of: CsReport['team']) =>
    CS_COUNTS.map(key => ({key, label: t(`salesReport.cs.${key}`), value: countText(of?.[key])}))
  const rate = {key: 'conversionRate', label: t('salesReport.cs.conversionRate'), value: percentText(team?.conversionRate)}
  return (
    <Section title={t('salesReport.section.cs')}>
      <TileGrid tiles={[...counts(team), rate]} />
      <PersonRows rows={entriesIn(perPerson).map(person => ({name: person.name, metrics: counts(person)}))} reviews={reviews} />
      <Bottlenecks bottlenecks={bottlenecks} />
    </Section>
  )
}

const SALES_COUNTS = ['followedCustomers', 'visitedCustomers', 'dispatches', 'wonCustomers'] as const

function SalesSection({sales: {team, perPerson, bottlenecks}, reviews}: {sales: SalesTeamReport; reviews: PersonReview[]}) {
  const t = useT()
  const counts = (of: Partial<Record<(typeof SALES_COUNTS)[number], number | null>>) =>
    SALES_COUNTS.map(key => ({key, label: t(`salesReport.sales.${key}`), value: countText(of[key])}))
  const advanced = team?.stageAdvance
  return (
    <Section title={t('salesReport.section.sales')}>
      <TileGrid
        tiles={[
          ...counts({...team, dispatches: team?.totalDispatches}),
          {key: 'wonAmount', label: t('salesReport.sales.wonAmount'), value: amountText(team?.wonAmount)},
          {key: 'winRate', label: t('salesReport.sales.winRate'), value: percentText(team?.winRate)},
        ]}
      />
      {advanced && (
        <>
          <DvText variant="caption" color="tertiary">
            {t('salesReport.sales.stageAdvance')}
          </DvText>
          <FigureChips chips={STAGE_KEYS.map(key => ({label: t(`salesReport.stage.${key}`), value: countText(advanced[key])}))} />
        </>
      )}
      <PersonRows rows={entriesIn(perPerson).map(person => ({name: person.name, metrics: counts(person)}))} reviews={reviews} />
      <Bottlenecks bottlenecks={bottlenecks} withStageOverdue />
    </Section>
  )
}
