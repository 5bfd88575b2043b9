import { escapeHtml } from '../../src/services/html.ts';
import { HALF_WORLD, toMap } from './streets.ts';

const ZOOM = 16;
const SIZE = 256;
// The number of tiles on each side of the middle one: enough for a wide window.
const AROUND = 4;

/** Returns a web page with a map of the marked place, such as "loc:28.5,77.2 (Villa Site)", or nothing for any other text. */
export function drawMapPage(place: string): string | undefined {
  const [, latitude, longitude, name] = place.match(/^loc:(-?[\d.]+),(-?[\d.]+)(?: \((.*)\))?$/s) ?? [];
  if (!(Math.abs(Number(latitude)) < 85 && Math.abs(Number(longitude)) <= 180)) return undefined;
  const spot = toMap(Number(latitude), Number(longitude));
  const [column, row] = [spot.x, spot.y].map((metres) => ((metres / HALF_WORLD + 1) / 2) * 2 ** ZOOM);

  const steps = Array.from({ length: 2 * AROUND + 1 }, (_, at) => at - AROUND);
  const tiles = steps.flatMap((down) =>
    steps.map((across) => {
      const [x, y] = [Math.floor(column) + across, Math.floor(row) + down];
      const place = `left:${Math.round((x - column) * SIZE)}px;top:${Math.round((y - row) * SIZE)}px`;
      return `<img alt="" src="/outside/tiles/${ZOOM}/${x}/${y}" style="${place}">`;
    }),
  );
  const title = escapeHtml(name ?? `${latitude}, ${longitude}`);
  return `<!doctype html><meta name="viewport" content="width=device-width"><title>${title}</title>
<style>body{margin:0;overflow:hidden;font:500 16px Roboto,sans-serif}div{position:absolute;left:50%;top:50%}img{position:absolute}
i{position:absolute;left:-10px;top:-10px;width:14px;height:14px;border:3px solid #fff;border-radius:50%;background:#b3261e;box-shadow:0 1px 4px #0006}
b{position:absolute;top:16px;transform:translateX(-50%);padding:4px 12px;border-radius:8px;background:#fff;white-space:nowrap;box-shadow:0 1px 4px #0006}</style>
<div>${tiles.join('')}<i></i><b>${title}</b></div>`;
}
