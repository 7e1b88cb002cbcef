import {dotted} from '@/core/language/dotted'
import {formatDate} from '@/core/language/format'
import {labelled} from '@/core/language/signs'
import {useLanguage, useRuntimeText, useT} from '@/core/language/useT'
import {EntityCardModern} from '@/entity/card/EntityCardModern'
import type {RevisitRecord} from './revisitService'
import {RevisitStatusTag} from './RevisitStatusTag'

export function RevisitCard({data, onPress}: {data: RevisitRecord; onPress: (id: string) => void}) {
  const t = useT()
  const text = useRuntimeText()
  const language = useLanguage()
  const {id, customer, targetUser, type, status} = data
  const due = formatDate(data.dueAt, language)
  const facts = [
    due && labelled(language, t('revisits.field.dueAt'), due),
    targetUser?.name && labelled(language, t('revisits.field.target'), targetUser.name),
    type && text(`revisits.type.${type}`, type),
  ]
  return (
    <EntityCardModern
      data={{
        id,
        name: customer?.name || t('common.filterEmptyValue'),
        company: customer?.customerNo,
        phone: customer?.phone,
        bottomMetaText: dotted(language, ...facts),
      }}
      statusSlot={<RevisitStatusTag status={status} />}
      onPress={onPress}
    />
  )
}
