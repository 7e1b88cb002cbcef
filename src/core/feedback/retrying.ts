import {useToastStore} from './toastStore'

/** The handler of a Retry button. The toast of the failure would lie over what comes, so it goes first. */
export const retrying = (load: () => unknown) => () => {
  useToastStore.getState().hide()
  void load()
}
