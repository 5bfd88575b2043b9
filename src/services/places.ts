import type { Position } from '@/platform/position';
import { settings } from '@/platform/settings';
import { logFailure, pathOf, REQUEST_TIMEOUT } from './requests';
import { url } from './url';

/** Requests data from an external web service, which never gets the user's token. Returns undefined if the request fails. */
async function ask<T>(base: string, path: string, query?: Record<string, string>): Promise<T | undefined> {
  const address = url(base || settings.serverAddress, path, query);
  try {
    return (await (await fetch(address, { signal: AbortSignal.timeout(REQUEST_TIMEOUT) })).json()) as T;
  } catch (error) {
    logFailure(`Error while asking for a place : ${pathOf(address)}`, error);
    return undefined;
  }
}

const { maps, countries } = settings;

const askMaps = <T>(service: string, query: Record<string, string>) =>
  ask<T>(maps.address, `/maps/api/${service}/json`, { ...query, key: maps.key });

type Found = { formatted_address: string; geometry: { location: { lat: number; lng: number } } };

const locate = (query: Record<string, string>) => askMaps<{ results?: Found[] }>('geocode', query);

/**
 * Returns the position of an address, or undefined if the maps service doesn't know it. Only then, and not after a lost answer,
 * the function looks up `otherwise`.
 */
export async function findPoint(address: string, otherwise?: string): Promise<Position | undefined> {
  const answer = await locate({ address });
  const point = answer?.results?.[0]?.geometry.location;
  if (point) return { latitude: point.lat, longitude: point.lng };
  return answer && otherwise !== undefined ? findPoint(otherwise) : undefined;
}

/** Returns the address of a position, or an empty string if the maps service knows none. */
export const findAddress = async ({ latitude, longitude }: Position): Promise<string> =>
  (await locate({ latlng: `${latitude},${longitude}` }))?.results?.[0]?.formatted_address ?? '';

/** Returns places whose names begin with the typed text. */
export async function suggestPlaces(input: string): Promise<string[]> {
  const answer = await askMaps<{ predictions?: { description: string }[] }>('place/autocomplete', { input, language: 'en' });
  return (answer?.predictions ?? []).map(({ description }) => description);
}

/** A country and the code of its currency. */
export type Country = { name: string; currency: string };

export const getAllCountries = async (): Promise<Country[]> =>
  (await ask<{ data?: Country[] }>(countries.address, '/api/v0.1/countries/currency'))?.data ?? [];
