import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {ActionGroups} from '@/kit/groups/ActionGroups'
import {ChartGroups} from '@/kit/groups/ChartGroups'
import {ContentGroups} from '@/kit/groups/ContentGroups'
import {DateGroups} from '@/kit/groups/DateGroups'
import {DispatchGroups} from '@/kit/groups/DispatchGroups'
import {EntityGroups} from '@/kit/groups/EntityGroups'
import {FieldGroups} from '@/kit/groups/FieldGroups'
import {FileGroups} from '@/kit/groups/FileGroups'
import {FilterGroups} from '@/kit/groups/FilterGroups'
import {FollowupGroups} from '@/kit/groups/FollowupGroups'
import {ProfileGroups} from '@/kit/groups/ProfileGroups'
import {MapGroups} from '@/kit/groups/MapGroups'
import {ApprovalGroups} from '@/kit/groups/ApprovalGroups'
import {ChatGroups} from '@/kit/groups/ChatGroups'
import {TranslationGroups} from '@/kit/groups/TranslationGroups'
import {VoiceGroups} from '@/kit/groups/VoiceGroups'
import {SelectionGroups} from '@/kit/groups/SelectionGroups'
import {StageFrames} from '@/kit/stages/StageFrames'
import {TagAndHintGroups} from '@/kit/groups/TagAndHintGroups'
import {TextGroups} from '@/kit/groups/TextGroups'

/** Every piece of the design kit, and the card of the lists, in every state: what there is, and whether it still looks right. */
export function KitPage() {
  const {bgPage} = useColors()
  return (
    <View style={[styles.page, {backgroundColor: bgPage}]}>
      <DvText variant="title" color="title" role="heading">
        Orvix CRM · Design kit
      </DvText>
      <View style={styles.columns}>
        <Column>
          <TextGroups />
          <DateGroups />
          <FilterGroups />
          <ApprovalGroups />
          <DispatchGroups />
          <FileGroups />
        </Column>
        <Column>
          <ActionGroups />
          <FieldGroups />
          <ChartGroups />
        </Column>
        <Column>
          <SelectionGroups />
          <EntityGroups />
          <TagAndHintGroups />
          <ProfileGroups />
        </Column>
        <Column>
          <ContentGroups />
          <MapGroups />
          <ChatGroups />
          <FollowupGroups />
          <TranslationGroups />
          <VoiceGroups />
        </Column>
      </View>
      <StageFrames />
    </View>
  )
}

const Column = ({children}: {children: ReactNode}) => <View style={styles.column}>{children}</View>

const styles = StyleSheet.create({
  page: {minHeight: '100%', padding: tokens.spacing['2xl'], gap: tokens.spacing.xl},
  columns: {flexDirection: 'row', flexWrap: 'wrap', gap: tokens.spacing['2xl']},
  column: {width: 358, gap: tokens.spacing.xl},
})
