/** How many times as wide as Cancel: half of a narrow phone holds some 16 letters, and Cancel needs the room of 9. */
export const widthBeside = (confirmText = '', cancelText = '') =>
  confirmText.length > 16 ? Math.max(1, confirmText.length / Math.max(cancelText.length, 9)) : 1
