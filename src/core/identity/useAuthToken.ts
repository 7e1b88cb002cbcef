import {useEffect, useState} from 'react'

import {secureStorage} from '@/core/device/secureStorage'

/** The access token for media addresses: null at first, then as it was when the component appeared. */
export function useAuthToken(): string | null {
  const [token, setToken] = useState<string | null>(null)
  useEffect(() => {
    let mounted = true
    secureStorage.getAccessToken().then(
      stored => mounted && setToken(stored),
      () => {},
    )
    return () => {
      mounted = false
    }
  }, [])
  return token
}
