import {useState} from 'react'

export type OpenSheet<Kind extends string, Subject = never> = ReturnType<typeof useOpenSheet<Kind, Subject>>

/** Which of a screen's sheets is open, and in a list what it is about; the form of a new record is about nothing. */
export function useOpenSheet<Kind extends string, Subject = never>() {
  const [shown, setShown] = useState<{kind: Kind; subject?: Subject} | null>(null)
  return {
    subject: shown?.subject ?? null,
    open: (kind: Kind) => setShown({kind}),
    close: () => setShown(null),
    /** The handler of a card's action. */
    opener: (kind: Kind) => (subject: Subject) => setShown({kind, subject}),
    propsOf: (kind: Kind) => ({
      visible: shown?.kind === kind,
      // A request may end after its sheet was closed, and must not close the one that is open by then.
      onClose: () => setShown(now => (now?.kind === kind ? null : now)),
    }),
  }
}
