import {Component, type ErrorInfo, type ReactNode} from 'react'
import {captureException} from '@/core/feedback/telemetry'
import {useT} from '@/core/language/useT'
import {DvEmpty} from '@/design/content/DvEmpty'

interface DrawingNetProps {
  /** Names the place in the report, such as "screen.draw". */
  scope: string
  /** Puts the notice of the failure into the page or sheet that then stands in for the children. */
  frame: (notice: ReactNode) => ReactNode
  children: ReactNode
}

/** Catches what fails to draw, which would else end the app. A class, as React has no hook for this. */
export class DrawingNet extends Component<DrawingNetProps, {failed: boolean}> {
  state = {failed: false}

  static getDerivedStateFromError = () => ({failed: true})

  componentDidCatch(error: unknown, {componentStack}: ErrorInfo) {
    captureException(error, {scope: this.props.scope, componentStack})
  }

  render() {
    const {frame, children} = this.props
    return this.state.failed ? frame(<Notice onRetry={() => this.setState({failed: false})} />) : children
  }
}

function Notice({onRetry}: {onRetry: () => void}) {
  const t = useT()
  return (
    <DvEmpty
      icon="alert-circle-outline"
      title={t('errors.unknown')}
      buttonText={t('common.retry')}
      onButtonPress={onRetry}
    />
  )
}
