import {useEffect} from 'react'
import {AppState} from 'react-native'
import {recheckOtaUpdate} from './checkOtaUpdate'

export function useOtaRecheck() {
  useEffect(() => {
    const subscription = AppState.addEventListener('change', state => {
      if (state === 'active') void recheckOtaUpdate()
    })
    return () => subscription.remove()
  }, [])
}
