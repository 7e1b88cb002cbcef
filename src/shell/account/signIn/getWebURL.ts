import {resolveBaseURL} from '@/core/http/apiClient'

/** Where the terms and the privacy policy stand: beside the API. */
export const getWebURL = () => resolveBaseURL().replace(/\/api$/, '')
