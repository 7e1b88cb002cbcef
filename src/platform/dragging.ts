/** Nothing to do on a phone: what follows a finger there is not pressed. */
export const dontPressAfterDrag = () => undefined
