import {messageOf} from '@/core/feedback/messageOf'
import {ApiError} from '@/core/http/ApiError'

export const failureText = (failure: unknown, fallback = 'error') =>
  (failure instanceof ApiError ? failure.friendlyMessage : messageOf(failure)) || fallback
