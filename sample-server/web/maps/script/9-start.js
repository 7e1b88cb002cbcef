// The page is called back at once; it learns of a rejected key only afterwards.
const {ask, key, callback} = window.google.maps.standIn

ask('key', {key}).then(answer => answer && !answer.ok && window.gm_authFailure?.())
window[callback]()
