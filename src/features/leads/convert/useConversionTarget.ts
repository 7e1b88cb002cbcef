import {useState} from 'react'
import {messageOf} from '@/core/feedback/messageOf'
import {useChanged} from '@/design/sheets/useChanged'
import {useOpening} from '@/design/sheets/useOpening'
import {useLoaded} from '@/entity/loading/useLoaded'
import {usePublicSeaSettings} from '@/features/customers/filter/usePublicSeaSettings'
import {getPublicSeaDepartments} from '@/features/customers/publicSeaService'
import type {LeadConversion} from '@/features/leads/leadService'
import {pickDefaultPublicSeaDepartment} from './pickDefaultPublicSeaDepartment'

export type ConversionTarget = 'me' | 'publicSea'

const loadDepartments = () =>
  getPublicSeaDepartments().catch(error => {
    console.warn('[LeadConvertSheet] default department skipped:', messageOf(error))
    return []
  })

/** Where the new customer goes. `conversion` is what to send, and null while that isn't settled. */
export function useConversionTarget(visible: boolean) {
  const settings = usePublicSeaSettings(visible)
  const [target, setTarget] = useState<ConversionTarget>('me')
  // Without an id the choice was cleared by hand, and the default stays away.
  const [byHand, setByHand] = useState<{id?: string} | null>(null)
  const [wasNeeded, setWasNeeded] = useState(false)

  const needsDepartment = target === 'publicSea' && settings?.byDepartment === true
  if (needsDepartment && !wasNeeded) setWasNeeded(true)
  useOpening(visible, () => {
    setTarget('me')
    setByHand(null)
    setWasNeeded(false)
  })

  const {data: departments = []} = useLoaded(null, loadDepartments, {enabled: wasNeeded})
  const departmentId = byHand ? byHand.id : pickDefaultPublicSeaDepartment(departments, settings?.defaultDeptId)

  function conversion(): LeadConversion | null {
    if (target === 'me') return {toPublicSea: false}
    if (!needsDepartment) return settings ? {toPublicSea: true} : null
    return departmentId ? {toPublicSea: true, publicSeaDeptId: departmentId} : null
  }

  return {
    target,
    setTarget,
    needsDepartment,
    departmentId,
    chooseDepartment: (id: string | undefined) => setByHand({id}),
    conversion: conversion(),
    changed: useChanged(visible, [target, byHand]),
  }
}
