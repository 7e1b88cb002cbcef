import {textsIn} from '@/core/http/listIn'
import {dotted} from '@/core/language/dotted'
import {formatDate, formatDateTime} from '@/core/language/format'
import {labelled, withNote} from '@/core/language/signs'
import {useLanguage, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {Section} from '@/entity/profile/Section'
import {Bottlenecks} from './Bottlenecks'
import {FigureChips} from './FigureChips'
import {KeyCustomerCard} from './KeyCustomerCard'
import {PersonRows} from './PersonRows'
import {entriesIn, figureText, percentText} from './reportFormat'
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
          labelled(language, t('salesReport.reportAt'), formatDateTime(snapshot.reportAt, language) || '-'),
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
  const language = useLanguage()
  const date = formatDate(traffic.trafficDateStr, language)
  const currencies = textsIn(traffic.unconvertedCurrencies).join(t('common.listSeparator'))
  return (
    <Section title={t('salesReport.section.traffic')} subtitle={date && t('salesReport.traffic.dateRange', {date})}>
      <TileGrid
        tiles={[
          {key: 'totalLeads', label: t('salesReport.traffic.totalLeads'), value: figureText(traffic.totalLeads, language)},
          {key: 'adChannelLeads', label: t('salesReport.traffic.adChannelLeads'), value: figureText(traffic.adChannelLeads, language)},
          {
            key: 'adSpend',
            label: t('salesReport.traffic.adSpend'),
            value: `${figureText(traffic.adSpend, language)} USD`,
            note: withNote(language, '', currencies && t('salesReport.traffic.unconvertedSuffix', {currencies})),
          },
          {key: 'cpl', label: t('salesReport.traffic.costPerLead'), value: figureText(traffic.costPerLead, language)},
          {key: 'cac', label: t('salesReport.traffic.costPerCustomer'), value: figureText(traffic.costPerCustomer, language)},
          {key: 'cac7', label: t('salesReport.traffic.costPerCustomer7d'), value: figureText(traffic.costPerCustomer7d, language)},
        ]}
      />
    </Section>
  )
}

const CS_COUNTS = ['followedLeads', 'conversions', 'revisits'] as const

function CsSection({cs: {team, perPerson, bottlenecks}, reviews}: {cs: CsReport; reviews: PersonReview[]}) {
  const t = useT()
  const language = useLanguage()
  const counts = (of: CsReport['team']) =>
    CS_COUNTS.map(key => ({key, label: t(`salesReport.cs.${key}`), value: figureText(of?.[key], language)}))
  const rate = {key: 'conversionRate', label: t('salesReport.cs.conversionRate'), value: percentText(team?.conversionRate, language)}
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
  const language = useLanguage()
  const counts = (of: Partial<Record<(typeof SALES_COUNTS)[number], number | null>>) =>
    SALES_COUNTS.map(key => ({key, label: t(`salesReport.sales.${key}`), value: figureText(of[key], language)}))
  const advanced = team?.stageAdvance
  return (
    <Section title={t('salesReport.section.sales')}>
      <TileGrid
        tiles={[
          ...counts({...team, dispatches: team?.totalDispatches}),
          {key: 'wonAmount', label: t('salesReport.sales.wonAmount'), value: figureText(team?.wonAmount, language)},
          {key: 'winRate', label: t('salesReport.sales.winRate'), value: percentText(team?.winRate, language)},
        ]}
      />
      {advanced && (
        <>
          <DvText variant="caption" color="tertiary">
            {t('salesReport.sales.stageAdvance')}
          </DvText>
          <FigureChips chips={STAGE_KEYS.map(key => ({label: t(`salesReport.stage.${key}`), value: figureText(advanced[key], language)}))} />
        </>
      )}
      <PersonRows rows={entriesIn(perPerson).map(person => ({name: person.name, metrics: counts(person)}))} reviews={reviews} />
      <Bottlenecks bottlenecks={bottlenecks} withStageOverdue />
    </Section>
  )
}
