/** Makes a file of this device a part of a form. React Native reads it from its address as the form is sent. */
export async function appendFile(form: FormData, part: string, file: {uri: string; name: string; type: string}) {
  form.append(part, file as unknown as Blob)
}
