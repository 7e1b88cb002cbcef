/** Whether a translation with this status has to be asked for again in another language. */
export const dependsOnTargetLang = (status?: string | null) =>
  status !== 'not_translatable' && status !== 'empty' && status !== 'failed'
