import {View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvHero} from '@/design/content/DvHero'
import {DvIcon} from '@/design/content/DvIcon'
import {DvListItem} from '@/design/lists/DvListItem'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {DvStatusTag} from '@/design/content/DvStatusTag'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {Group, States} from './Group'
import {samples} from '@/kit/samples'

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
