import { Text } from 'react-native';
import { RingChart, type Share } from '@/components/RingChart';
import { isLargeText, textScale } from '@/components/textScale';
import { type } from '@/theme';
import { Section } from './Section';

/** The ring shows `total` in its middle. The shares are in percent. */
type Props = { title: string; total: { label: string; text: string }; shares: Share[] };

export const RingSection = ({ title, total, shares }: Props) => (
  <Section title={title}>
    <RingChart
      shares={shares}
      whole={100}
      size={100 * textScale()}
      thickness={15}
      track="#EEEEEE"
      legend={isLargeText() ? 'below' : 'beside'}
    >
      <Text style={type.small}>{total.label}</Text>
      <Text numberOfLines={1} style={[type.small, { minHeight: type.small.lineHeight }]}>
        {total.text}
      </Text>
    </RingChart>
  </Section>
);
