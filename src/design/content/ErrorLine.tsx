import {DvText} from './DvText'

/** Read out as soon as it appears. */
export function ErrorLine({message}: {message: string | null}) {
  if (!message) return null
  return (
    <DvText role="alert" variant="caption" color="danger" accessibilityLiveRegion="polite">
      {message}
    </DvText>
  )
}
