/** What the page's address asks for: ?scheme=dark&dir=rtl&brand=green&lang=vi */
const asked = new URLSearchParams(document.location.search)

export const scheme = asked.get('scheme') === 'dark' ? 'dark' : 'light'
export const branded = asked.has('brand')
export const language = asked.get('dir') === 'rtl' ? 'ar' : (asked.get('lang') ?? 'en')

/** A frame in the page is asked for the same. */
export const sameSettings = document.location.search

// The app's code reads the direction once, when it is loaded: this file must come first.
localStorage.setItem('direction', language === 'ar' ? 'rtl' : 'ltr')
