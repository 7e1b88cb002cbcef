export const plainPage = (title: string, paragraphs: string[]) => `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title} · Orvix CRM</title>
<style>
  body {font: 16px/1.6 system-ui, sans-serif; max-width: 40rem; margin: 0 auto; padding: 24px 20px 48px; color: #26241f; background: #fff}
  h1 {font-size: 1.6rem}
  @media (prefers-color-scheme: dark) {body {color: #ece8df; background: #171614}}
</style>
</head>
<body>
<h1>${title}</h1>
${paragraphs.map(text => `<p>${text}</p>`).join('\n')}
</body>
</html>`

export const legalPages: Record<string, string> = {
  '/terms': plainPage('Terms of service', [
    'These terms hold between your company and the operator of this server. By registering a workspace you accept them for your company.',
    'Your company owns what it enters: customers, documents, recordings and messages. The operator stores and processes them only to provide the service.',
    'Each person signs in with an account of their own and keeps the password to themselves. The administrator of a workspace decides who belongs to it and what they may do.',
    'Call or write only to people who may be contacted under the law of their country, and tell them when you record a conversation.',
    'A workspace can be closed at any time. Accounts are deleted within seven days of the request.',
  ]),
  '/privacy': plainPage('Privacy policy', [
    'We store your name, e-mail address and language, what you enter about your customers, and the recordings and places that you choose to add.',
    'Your place is read only while you check in or open a map. The microphone is on only while you record.',
    'The people of your workspace see your records as far as their roles allow. We pass nothing on to others, except to the services that turn speech into text and carry your messages.',
    'You can see and change your details in your profile, and ask for the deletion of your account in the settings.',
  ]),
}
