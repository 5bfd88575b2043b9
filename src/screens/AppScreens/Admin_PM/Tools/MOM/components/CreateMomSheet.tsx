import { StyleSheet, View } from 'react-native';
import { IconTile } from '@/components/buttons/IconTile';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import type { MomTemplateName } from '@/domain/minutes/types';
import { templates } from '@/components/minutes/templates';
import { space } from '@/theme';

type Props = { control: SheetControl; onChoose: (template: MomTemplateName) => void };

/** Asks for the template of new minutes. */
export const CreateMomSheet = ({ control, onChoose }: Props) => (
  <Sheet control={control} height={300}>
    <View style={styles.options}>
      {(Object.keys(templates) as MomTemplateName[]).map((template) => {
        const { icon, offer, color, backgroundColor } = templates[template];
        return (
          <IconTile
            key={template}
            label={offer}
            icon={icon}
            color={color}
            ground={backgroundColor}
            size={56}
            style={styles.option}
            onPress={() => control.phase() === 'open' && control.close(() => onChoose(template))}
          />
        );
      })}
    </View>
  </Sheet>
);

const styles = StyleSheet.create({
  options: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space.m, paddingHorizontal: space.l },
  option: { width: '50%', paddingVertical: space.m },
});
