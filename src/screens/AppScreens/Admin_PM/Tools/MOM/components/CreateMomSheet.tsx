import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import type { MomTemplateName } from '@/domain/minutes/types';
import { colors, radius, space, type } from '@/theme';
import { templates } from '@/components/minutes/templates';

type Props = { control: SheetControl; onChoose: (template: MomTemplateName) => void };

/** What new minutes can be. */
export const CreateMomSheet = ({ control, onChoose }: Props) => (
  <Sheet control={control} height={300}>
    <View style={styles.options}>
      {(Object.keys(templates) as MomTemplateName[]).map((template) => {
        const { icon, offer, color, backgroundColor } = templates[template];
        return (
          <Pressable
            key={template}
            accessibilityRole="button"
            accessibilityLabel={offer}
            style={({ pressed }) => [styles.option, pressed && styles.pressed]}
            onPress={() => control.phase() === 'open' && control.close(() => onChoose(template))}
          >
            <View style={[styles.icon, { backgroundColor }]}>
              <Icon name={icon} size={28} color={color} />
            </View>
            <Text numberOfLines={2} style={styles.label}>
              {offer}
            </Text>
          </Pressable>
        );
      })}
    </View>
  </Sheet>
);

const styles = StyleSheet.create({
  options: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space.m, paddingHorizontal: space.l },
  option: { width: '50%', alignItems: 'center', gap: space.s, paddingVertical: space.m, borderRadius: radius.card },
  pressed: { backgroundColor: colors.selected },
  icon: { width: 56, height: 56, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  label: { ...type.label, textAlign: 'center' },
});
