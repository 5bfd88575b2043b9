import names from 'countries-list/minimal/countries.en.min.json';
import { type CountryCode, getCountries, getCountryCallingCode, parsePhoneNumberFromString } from 'libphonenumber-js/min';
import { containsText, isSameText } from './textFilter';

export type { CountryCode } from 'libphonenumber-js/min';

/** `number` is what the user typed, without the country's calling code. */
export type Phone = { country: CountryCode; number: string };

export const noPhone: Phone = { country: 'IN', number: '' };

export const callingCode = (country: CountryCode) => `+${getCountryCallingCode(country)}`;

export function isValidPhone({ country, number }: Phone): boolean {
  const found = parsePhoneNumberFromString(number, { defaultCountry: country, extract: false });
  return found !== undefined && found.isValid() && `+${found.countryCallingCode}` === callingCode(country);
}

const englishNames: Partial<Record<string, string>> = names;

export const countries = getCountries()
  .map((code) => ({ code, name: englishNames[code] ?? code, callingCode: callingCode(code) }))
  .sort((a, b) => a.name.localeCompare(b.name));

/** Finds countries by a word of their name, by their two letters, or by their calling code with or without the plus. */
export function findCountries(typed: string) {
  const wanted = typed.trim();
  if (/^\+?\d+$/.test(wanted)) return countries.filter((country) => country.callingCode.startsWith(`+${wanted.replace('+', '')}`));
  return countries.filter(({ name, code }) => containsText(` ${name}`, ` ${wanted}`) || isSameText(code, wanted));
}
