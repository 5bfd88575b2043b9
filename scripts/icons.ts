import { existsSync, globSync, mkdirSync, readFileSync, realpathSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import subsetFont from 'subset-font';

const FAMILIES = 'node_modules/@expo/vector-icons/build/vendor/react-native-vector-icons';

/** Returns a pattern for all icons that these sources can name, in full or by a template such as `chevron-${side}`. */
export function namedIn(sources: string): RegExp {
  // Comments put code in backquotes, such as `tag`, which is no icon in use.
  const code = sources.replace(/^\s*(?:\/\/|\{?\/\*|\*).*/gm, '');
  const texts = code.matchAll(/(['"`])((?:[a-z0-9-]|\$\{[^{}]*\})+)\1/g);
  const names = new Set(Array.from(texts, ([, , text]) => text.replace(/\$\{[^{}]*\}/g, '.+')));
  return new RegExp(`^(?:${[...names].filter((name) => /[a-z]/.test(name)).join('|')})$`);
}

/**
 * Writes icon fonts that contain only the icons of the app, a hundred of ten thousand, with their lists of names. Returns
 * which file replaces which.
 */
export async function reduceIconFonts(root: string): Promise<Map<string, string>> {
  const read = (pattern: string) => globSync(pattern, { cwd: root }).map((path) => readFileSync(join(root, path), 'utf8'));
  const own = read('src/**/*.{ts,tsx}').join('\n');
  // The components of react-native-paper use some icons, too. Ignore their templates, which only contain test ids.
  const kit = read('node_modules/react-native-paper/lib/module/components/**/*.js').join('\n').replace(/`[^`]*`/g, '');
  const named = namedIn(own + kit);

  // The bundler resolves links, so the map needs the real paths.
  const families = realpathSync(join(root, FAMILIES));
  const places = new Map<string, string>();
  const reduced = join(root, '.cache/icons');
  mkdirSync(reduced, { recursive: true });
  for (const family of new Set(Array.from(own.matchAll(/@expo\/vector-icons\/(\w+)/g), ([, name]) => name))) {
    const [map, font] = [join(families, `glyphmaps/${family}.json`), join(families, `Fonts/${family}.ttf`)];
    // A family without a font file of its own keeps all its icons.
    if (!existsSync(map) || !existsSync(font)) continue;
    const all = Object.entries(JSON.parse(readFileSync(map, 'utf8')) as Record<string, number>);
    const icons = all.filter(([name]) => named.test(name));
    const letters = String.fromCodePoint(...icons.map(([, code]) => code));
    places.set(map, join(reduced, `${family}.json`)).set(font, join(reduced, `${family}.ttf`));
    writeFileSync(join(reduced, `${family}.json`), JSON.stringify(Object.fromEntries(icons)));
    writeFileSync(join(reduced, `${family}.ttf`), await subsetFont(readFileSync(font), letters));
  }
  return places;
}
