import type { ProjectRecord } from '@/domain/projects/types';
import { settings } from '@/platform/settings';

/** The site on the web's map; nothing for a site that was never found there. */
export function siteOnMap({ latitude, longitude, name }: Partial<ProjectRecord>): string | undefined {
  if (latitude === undefined || longitude === undefined) return undefined;
  return `${settings.maps.page || settings.serverAddress}/maps?q=loc:${latitude},${longitude} (${name} Site)`;
}
