import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { CheckPicture } from '@/components/CheckPicture';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { space, type } from '@/theme';

type Props = { CommonMessageRbSheetRef: SheetControl; message: string; onPressBackButton: () => void };

/** Confirms to the user that a channel has changed. */
export const CommonMessageRbSheet = ({ CommonMessageRbSheetRef: control, message, onPressBackButton }: Props) => (
  <Sheet control={control} height={350}>
    <View style={styles.content}>
      <CheckPicture size={98} />
      <Text style={styles.message}>{message}</Text>
      <Button label="Go Back" onPress={onPressBackButton} />
    </View>
  </Sheet>
);

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.xl, padding: space.xl },
  message: { ...type.title, textAlign: 'center' },
});
