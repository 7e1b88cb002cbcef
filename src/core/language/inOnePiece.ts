/** After an Arabic word the groups of a phone number would change places, and a line could end between them. */
export const inOnePiece = (phone: string) => phone && `\u2066${phone.replaceAll(' ', '\u00a0')}\u2069`
