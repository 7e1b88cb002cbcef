import {View} from 'react-native'
import {useT} from '@/core/useT'
import {DvCard} from '@/design/DvCard'
import {DvEmpty} from '@/design/DvEmpty'
import {DvHero} from '@/design/DvHero'
import {DvIcon} from '@/design/DvIcon'
import {DvListItem} from '@/design/DvListItem'
import {DvSkeleton} from '@/design/DvSkeleton'
import {DvStatusTag} from '@/design/DvStatusTag'
import {DvText} from '@/design/DvText'
import {tokens} from '@/design/tokens'
import {useColors} from '@/design/useColors'
import {Group, States} from './Group'
import {samples} from './samples'

const nothing = () => undefined

export function ContentGroups() {
  const t = useT()
  return (
    <>
      <Group name="DvCard">
        <DvCard>
          <DvText>{samples.sentence}</DvText>
        </DvCard>
        <DvCard shadow="md" border={false} onPress={nothing}>
          <DvText>{samples.sentence}</DvText>
        </DvCard>
      </Group>
      <Group name="DvListItem">
        <Rows />
      </Group>
      <Group name="DvHero">
        <DvHero>
          <HeroText />
        </DvHero>
        <DvHero variant="gradient">
          <HeroText inverse />
        </DvHero>
      </Group>
      <Group name="DvSkeleton">
        <States>
          <DvSkeleton variant="circle" width={40} />
          <View style={LINES}>
            <DvSkeleton variant="text" width="60%" />
            <DvSkeleton variant="text" height={12} />
          </View>
        </States>
        <DvSkeleton height={72} />
      </Group>
      <Group name="DvEmpty">
        <DvEmpty
          icon="people-outline"
          title={samples.nothing}
          description={samples.nothingHint}
          buttonText={samples.addCustomer}
          onButtonPress={nothing}
        />
        <DvEmpty
          icon="cloud-offline-outline"
          title={samples.failed}
          description={samples.failedHint}
          buttonText={t('common.retry')}
          onButtonPress={nothing}
        />
        <DvEmpty icon="lock-closed-outline" title={samples.forbidden} />
      </Group>
    </>
  )
}

function Rows() {
  const {textSecondary} = useColors()
  return (
    <>
      <DvListItem title={samples.company} />
      <DvListItem
        title={samples.longCompany}
        subtitle={samples.place}
        statusTag={<DvStatusTag variant="success" label={samples.won} />}
        leading={<DvIcon name="business-outline" color={textSecondary} />}
        meta={
          <DvText variant="caption" color="tertiary">
            {samples.note}
          </DvText>
        }
        footer={<DvText weight="semibold">{samples.amount}</DvText>}
        onPress={nothing}
      />
    </>
  )
}

function HeroText({inverse = false}: {inverse?: boolean}) {
  const white = inverse && {color: tokens.colors.palette.primaryText}
  return (
    <View style={HERO}>
      <DvText variant="h2" color="title" style={white}>
        {samples.headline}
      </DvText>
      <DvText color="secondary" style={white}>
        {samples.sentence}
      </DvText>
    </View>
  )
}

const LINES = {flex: 1, gap: tokens.spacing.sm}
const HERO = {padding: tokens.spacing.lg, gap: tokens.spacing.xs}
