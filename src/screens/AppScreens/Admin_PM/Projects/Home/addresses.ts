import type { ProjectRecord } from '@/domain/projects/types';
import { settings } from '@/platform/settings';
import { url } from '@/services/url';

/** Returns the web address of a map with the project's site; undefined when the site was never found on the map. */
export function siteOnMap({ latitude, longitude, name }: Partial<ProjectRecord>): string | undefined {
  if (latitude === undefined || longitude === undefined) return undefined;
  return url(settings.maps.page || settings.serverAddress, '/maps', { q: `loc:${latitude},${longitude} (${name} Site)` });
}
