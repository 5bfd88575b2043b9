import Svg, { Path, Rect } from 'react-native-svg';
import { colors } from '@/theme';

export type TabName = 'home' | 'projects' | 'tools' | 'chat' | 'task';

/** SVG paths on a grid of 24 by 24. `outline` is filled while the tab is selected, `lines` lie on top. */
const shapes: Record<TabName, { outline: string; lines: string }> = {
  home: {
    outline: 'M4 10.7 12 4l8 6.7V19a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1Z',
    lines: 'M12 20v-5',
  },
  projects: {
    outline: 'M5 20V5a1 1 0 0 1 1-1h7a1 1 0 0 1 1 1v5h4a1 1 0 0 1 1 1v9Z',
    lines: 'M8.5 8h2M8.5 12h2M8.5 16h2M14 10v10',
  },
  tools: {
    outline: 'M4 5a1 1 0 0 1 1-1h5v6H4ZM14 4h5a1 1 0 0 1 1 1v5h-6ZM4 14h6v6H5a1 1 0 0 1-1-1ZM14 14h6v5a1 1 0 0 1-1 1h-5Z',
    lines: '',
  },
  chat: {
    outline: 'M5 4h14a1 1 0 0 1 1 1v10a1 1 0 0 1-1 1h-7l-4 4v-4H5a1 1 0 0 1-1-1V5a1 1 0 0 1 1-1Z',
    lines: 'M8 8.5h8M8 12h5',
  },
  task: {
    outline: 'M9 4h6v1.5h3a1 1 0 0 1 1 1V19a1 1 0 0 1-1 1H6a1 1 0 0 1-1-1V6.5a1 1 0 0 1 1-1h3Z',
    lines: 'm8.5 13 2.5 2.5 4.5-5',
  },
};

/** A tab's icon. While the tab is selected the icon is wider, with a highlight behind it. */
export function TabPicture({ name, on, ink }: { name: TabName; on: boolean; ink: string }) {
  const { outline, lines } = shapes[name];
  const pen = { strokeWidth: 1.75, strokeLinecap: 'round', strokeLinejoin: 'round' } as const;
  return (
    <Svg width={on ? 60 : 24} height={32} viewBox={on ? '-18 -4 60 32' : '0 -4 24 32'} fill="none">
      {on && <Rect x={-18} y={-4} width={60} height={32} rx={16} fill={colors.selected} />}
      <Path d={outline} fill={on ? ink : 'none'} stroke={ink} {...pen} />
      <Path d={lines} stroke={on ? colors.selected : ink} {...pen} />
    </Svg>
  );
}
