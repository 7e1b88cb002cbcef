import {useEffect, useEffectEvent, useState} from 'react'
import {reportFailure} from '@/core/feedback/reportFailure'
import {ApiError} from '@/core/http/ApiError'
import {useT} from '@/core/language/useT'
import {toggled} from '@/design/picking/toggled'
import {useOpening} from '@/design/sheets/useOpening'
import {useLoaded} from '@/entity/loading/useLoaded'
import {attachTag, detachTag, getEntityTags, listTags, type TaggedEntityType} from './tagService'

async function loadChoice(entityType: TaggedEntityType, entityId: string, scope: TaggedEntityType) {
  const [listed, attached] = await Promise.all([listTags(scope), getEntityTags(entityType, entityId)])
  // A tag that is no longer offered must still be there to be taken off.
  const unlisted = attached.filter(tag => !listed.some(({id}) => id === tag.id))
  return {tags: [...listed, ...unlisted], attachedIds: attached.map(tag => tag.id)}
}

/** The tags of one record while they are being changed. Each record starts empty; without one nothing is loaded. */
export function useTagDraft(entityType: TaggedEntityType, entityId: string | null, scope: TaggedEntityType) {
  const t = useT()
  const id = entityId ?? ''
  const subject = [entityType, id, scope]
  const load = () => loadChoice(entityType, id, scope)
  const {data, error, loading, reload, replace} = useLoaded(subject, load, {enabled: !!id})
  const [edited, setEdited] = useState<string[] | null>(null)
  // A save that failed may have got through in part: what it sent is sent again, even if it was changed back since.
  const [sent, setSent] = useState<string[]>([])
  useOpening(!!id && subject.join(), () => {
    setEdited(null)
    setSent([])
  })

  const report = useEffectEvent((failure: Error) =>
    reportFailure(`${entityType}.tag.load`, failure, {message: t('common.loadFailed')}),
  )
  useEffect(() => {
    if (error) report(error)
  }, [error])

  const {tags, attachedIds = []} = data ?? {}
  const selected = edited ?? attachedIds
  const differs = (tagId: string) => selected.includes(tagId) !== attachedIds.includes(tagId) || sent.includes(tagId)
  const changed = (tags ?? []).map(tag => tag.id).filter(differs)

  return {
    /** None until this record's tags are known. */
    tags,
    loading,
    failed: error !== null,
    reload,
    selected,
    toggle: (tagId: string) => setEdited(now => toggled(now ?? attachedIds, tagId)),
    hasChanges: changed.length > 0,
    async save() {
      setSent(changed)
      try {
        await Promise.all(changed.map(tagId => (selected.includes(tagId) ? attachTag : detachTag)(tagId, entityType, id)))
      } catch (failure) {
        // A tag that was deleted meanwhile leaves the sheet, and the next try goes without it.
        if (failure instanceof ApiError && failure.status === 404) await load().then(replace, () => {})
        throw failure
      }
    },
  }
}
