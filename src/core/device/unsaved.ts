const checks = new Set<() => boolean>()

/** `check` tells whether something that people have entered would be lost if the app restarted now. */
export const onAskUnsaved = (check: () => boolean) => void checks.add(check)

export const isSomethingUnsaved = () => [...checks].some(check => check())
