import {useEffect, useEffectEvent, useState} from 'react'
import type {LocalizedLabel} from '@/core/language/label'
import {useLanguage} from '@/core/language/useT'
import type {RegionOption} from '@/entity/fields/addressService'
import {labelText} from '@/entity/fields/labelText'
import type {RegionPath} from '@/entity/regionPath'
import {getRegionsWithin} from '@/entity/pickers/useRegionTrail'

/** By the codes that lead to a place: two countries may give their provinces the same code. */
type RegionLabelCache = Record<string, LocalizedLabel>

const keyOf = (within: readonly string[], code: string) => JSON.stringify([...within, code])

/** Each code of a path, with those above it. */
function stepsOf(path: RegionPath) {
  const codes = path.slice(0, 3).filter(code => code !== undefined)
  return codes.map((code, depth) => ({code, within: codes.slice(0, depth)}))
}

/** Names the paths of a filter, which holds only codes. A code stands for itself until its name is there. */
export function useRegionNames(paths: readonly RegionPath[]) {
  const lang = useLanguage()
  const [labels, setLabels] = useState<RegionLabelCache>({})

  function learn(within: readonly string[], regions: readonly RegionOption[]) {
    const learnt = Object.fromEntries(regions.map(region => [keyOf(within, region.value), region.label]))
    setLabels(before => ({...before, ...learnt}))
  }

  const loadUnknown = useEffectEvent(() => {
    const unknown = paths.flatMap(stepsOf).filter(({within, code}) => !(keyOf(within, code) in labels))
    const levels = new Map(unknown.map(({within}) => [JSON.stringify(within), within]))
    levels.forEach(within =>
      getRegionsWithin(within, lang).then(
        regions => learn(within, regions),
        () => {}, // The codes stay.
      ),
    )
  })
  const pathsText = JSON.stringify(paths)
  useEffect(() => loadUnknown(), [pathsText, lang])

  return {
    nameOf: (path: RegionPath) =>
      stepsOf(path)
        .map(({within, code}) => labelText(labels[keyOf(within, code)], lang) || code)
        .join(' / '),
    /** The names of a place that was just picked need not be asked for. */
    learnTrail(trail: readonly RegionOption[]) {
      const codes = trail.map(region => region.value)
      trail.forEach((region, depth) => learn(codes.slice(0, depth), [region]))
    },
  }
}
