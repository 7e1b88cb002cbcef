/** A browser shows no messages of ours, and keeps its pictures and downloads itself. */
export async function clearTraces(): Promise<void> {}
