/** A browser's form takes the bytes themselves. */
export async function appendFile(form: FormData, part: string, file: {uri: string; name: string; type: string}) {
  const bytes = await (await fetch(file.uri)).blob()
  form.append(part, new Blob([bytes], {type: file.type}), file.name)
}
