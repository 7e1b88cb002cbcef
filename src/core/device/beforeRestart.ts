const tasks = new Set<() => Promise<unknown>>()

/** `task` puts away what the app would lose when it restarts itself. */
export const onBeforeRestart = (task: () => Promise<unknown>) => void tasks.add(task)

/** Never fails. */
export const prepareForRestart = () => Promise.allSettled([...tasks].map(task => task()))
