/** The list without the entry if it held it, else with it at the end. */
export const toggled = <Entry>(list: readonly Entry[], entry: Entry): Entry[] =>
  list.includes(entry) ? list.filter(each => each !== entry) : [...list, entry]
