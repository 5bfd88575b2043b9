import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { accent } from '@/components/accent';
import { pickAndStore } from '@/components/attachments/pickFile';
import { Icon, type IconName } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { pickDocument } from '@/platform/documentPicker';
import type { PickedFile } from '@/platform/pickedFile';
import { useAction } from '@/services/loading';
import { colors, radius } from '@/theme';

type Props = {
  /** What the picture shows, such as "company logo". */
  label: string;
  uri?: string;
  /** Shown while there is no picture. */
  icon: IconName;
  /** `contain` shows all of a logo. */
  fit?: 'cover' | 'contain';
  editable: boolean;
  /** Opens a picker; by default one for any image on the device. */
  pick?: () => Promise<PickedFile[]>;
  /** The message that the user sees when the picker fails. */
  failure?: string;
  onStored: (link: string) => void;
  /** Called with true before the user picks and with false after the upload. A form saved in between would lack the picture. */
  onUploading: (running: boolean) => void;
};

const anyImage = () => pickDocument({ images: true });

/** A round picture. A press lets the user pick another one, which is uploaded at once. */
export function PictureField({ label, uri, icon, fit, editable, pick = anyImage, failure, onStored, onUploading }: Props) {
  const [change, changing] = useAction(async () => {
    onUploading(true);
    await pickAndStore(pick, { failure, onStored: ({ link }) => onStored(link) });
    onUploading(false);
  });
  return (
    <Pressable
      accessibilityRole={editable ? 'button' : 'image'}
      accessibilityLabel={editable ? `Change ${label}` : label}
      aria-busy={changing}
      disabled={!editable || changing}
      style={styles.field}
      onPress={() => void change()}
    >
      <Picture uri={uri} fit={fit} placeholder={<Icon name={icon} size={44} color={colors.outline} />} style={styles.picture} />
      {changing && <ActivityIndicator size={40} color={accent().ink} style={styles.spinner} />}
      {editable && (
        <View style={[styles.badge, { backgroundColor: accent().ink }]}>
          <Icon name="pencil" size={16} color={colors.white} />
        </View>
      )}
    </Pressable>
  );
}

const SIZE = 100;

const styles = StyleSheet.create({
  field: { width: SIZE, height: SIZE, alignSelf: 'center' },
  picture: {
    width: SIZE,
    height: SIZE,
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: radius.pill,
    backgroundColor: colors.surface,
  },
  spinner: { ...StyleSheet.absoluteFill, borderRadius: radius.pill, backgroundColor: '#FFFFFFB0' },
  badge: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: colors.white,
    borderRadius: radius.pill,
  },
});
