/**
 * Runs before anything else of the app's page. On a wide window it puts a phone in the place of the page, with the
 * app inside it; "?frame=0" keeps the bare app for the rest of the tab. `plaintext` swallows what follows in the
 * page, so the app doesn't start a second time behind the phone. A real phone claims a wide window until it has read
 * how the page wants to be shown, so its screen counts as well.
 */
const script = `
if (/[?&]frame=0(&|$)/.test(location.search)) sessionStorage.setItem('frame', '0')
if (self === top && Math.min(innerWidth, screen.width) > 600 && sessionStorage.getItem('frame') !== '0') {
  document.write('<style>' +
    'html,body{height:100%;margin:0;background:#e9e6df}' +
    'body{display:flex;align-items:center;justify-content:center}' +
    '#phone{box-sizing:content-box;width:390px;height:min(844px,calc(100vh - 48px));border:10px solid #1d1d1f;' +
    'border-radius:46px;overflow:hidden;background:#fff;box-shadow:0 24px 60px rgba(0,0,0,.28)}' +
    'plaintext{display:none}' +
    '@media (prefers-color-scheme:dark){html,body{background:#2a2927}#phone{background:#000}}' +
    '</style></head><body><iframe id="phone" title="Orvix CRM" allow="microphone; camera; geolocation; clipboard-write">' +
    '</iframe><plaintext>')
  const phone = document.getElementById('phone')
  phone.src = location.href
  setInterval(() => {
    const inside = phone.contentWindow.location
    if (inside.origin === location.origin && inside.href !== location.href) history.replaceState(null, '', inside.href)
  }, 300)
}`

export const withPhoneFrame = (page: string) => page.replace('<head>', () => `<head><script>{${script}}</script>`)
