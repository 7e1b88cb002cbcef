import {useEffect, useEffectEvent, useState} from 'react'
import type {RegionOption} from '@/entity/fields/addressService'
import {countryIn, joinPhone, phoneCodeOf, splitPhone} from './callingCodes'

interface Draft {
  /** The last value that came from the owner and not from here. */
  given: string
  /** The box's text, once the number has been touched. */
  typed?: string
  picked?: string
  /** The default as it was at the first digit: one that comes later leaves a number alone. */
  startedWith?: string | null
}

interface PhoneDraftOptions {
  value: string
  onChangeText: (phone: string) => void
  countries: readonly RegionOption[]
  defaultCountry?: string | null
}

/** One stored text, edited as a country and a number. What was touched is always stored as it shows. */
export function usePhoneDraft({value, onChangeText, countries, defaultCountry}: PhoneDraftOptions) {
  const [draft, setDraft] = useState<Draft>({given: value})
  const stored = countries.length > 0 ? splitPhone(draft.given, countries) : {country: null, number: ''}
  const startCountry = draft.startedWith === undefined ? (defaultCountry ?? null) : draft.startedWith
  // A stored number never takes the default, or an edit would put "+971" before "00971".
  const country = draft.picked ?? (draft.given ? stored.country : startCountry)
  const phoneCode = phoneCodeOf(countryIn(countries, country))
  const number = draft.typed ?? stored.number
  const phone = draft.typed === undefined ? draft.given : joinPhone(phoneCode, number)

  // Only a change counts: in a sheet the owner's value comes one drawing after the key.
  const [before, setBefore] = useState(value)
  if (value !== before) {
    setBefore(value)
    if (value !== phone) setDraft(value ? {given: value} : {given: '', picked: draft.picked ?? stored.country ?? undefined})
  }

  // Digits that were typed before the countries came get their code now.
  const catchUp = useEffectEvent(() => {
    if (draft.typed !== undefined && phone !== value) onChangeText(phone)
  })
  useEffect(() => {
    if (countries.length > 0) catchUp()
  }, [countries.length])

  function pick(picked: RegionOption, typed = number) {
    setDraft({...draft, typed, picked: picked.value})
    onChangeText(joinPhone(phoneCodeOf(picked), typed))
  }

  function type(text: string) {
    const typed = text.replace(/[^\d ]/g, '')
    // A number that is pasted with its calling code must not get a second one. A "+" typed by itself is dropped.
    const pasted = /^\D*\+/.test(text) && typed !== number ? splitPhone(`+${typed.trim()}`, countries) : null
    const own = pasted && countryIn(countries, pasted.country)
    if (own) return pick(own, pasted.number.trim())
    setDraft({...draft, typed, startedWith: typed ? startCountry : undefined})
    onChangeText(joinPhone(phoneCode, typed))
  }

  return {country, phoneCode, number, type, pick}
}
