import {useT} from '@/core/language/useT'

export const PROJECT_TYPE_KEYS = ['new_home', 'renovation', 'partial_renovation', 'commercial'] as const

export const PARTNER_CATEGORY_KEYS = [
  'full_decoration',
  'design_service',
  'soft_decoration',
  'building_materials',
  'furniture',
  'appliance_install',
  'landscaping',
] as const

export const COMPANY_SCALE_KEYS = ['under_10', 'range_10_50', 'range_50_200', 'range_200_500', 'over_500'] as const

export const mergePresetWithDistinct = (preset: readonly string[], used: readonly string[] = []) => [
  ...preset,
  ...used.filter(value => value && !preset.includes(value)),
]

function labelsOf<Key extends string>(preset: readonly Key[], textOf: (key: Key) => string) {
  return (value: string) => {
    const key = preset.find(each => each === value)
    return key ? textOf(key) : value
  }
}

/** A preset value has a text; one that somebody typed reads as it was typed. */
export function usePartnerEnums() {
  const t = useT()
  return {
    projectTypeLabel: labelsOf(PROJECT_TYPE_KEYS, key => t(`partners.projectTypeEnum.${key}`)),
    partnerCategoryLabel: labelsOf(PARTNER_CATEGORY_KEYS, key => t(`partners.partnerCategoriesEnum.${key}`)),
    companyScaleLabel: labelsOf(COMPANY_SCALE_KEYS, key => t(`partners.companyScaleEnum.${key}`)),
  }
}
