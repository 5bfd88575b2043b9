import { type ComponentRef, useEffect, useEffectEvent, useRef } from 'react';
import { ScrollView, StyleSheet, Text, TextInput, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { SweetAlert } from '@/components/feedback/snackbar';
import { BorderLabel, outlinedStyles } from '@/components/fields/BorderLabel';
import { Needed } from '@/components/fields/Needed';
import { raised, Suggestions } from '@/components/fields/Suggestions';
import { addressOf, addressRefusal, isListed, nameOf } from '@/domain/minutes/sharing';
import type { ShareWithEntry } from '@/domain/minutes/types';
import { tryAgain } from '@/services/loading';
import { containsText } from '@/services/textFilter';
import { colors, fonts, radius, space, type } from '@/theme';
import { useAppSelector } from '@/store';
import type { EditorProps } from '../editor';

type Props = Pick<EditorProps, 'momDetails' | 'setMomDetails' | 'membersOfProject' | 'missing'> & {
  /** Called when the list of suggested members opens or closes. The form doesn't scroll while it is open. */
  onSuggesting: (open: boolean) => void;
};

/** The field for the people who get the minutes: the user picks project members by name, or types e-mail addresses. */
export function ShareWithField({ momDetails, setMomDetails, membersOfProject, missing, onSuggesting }: Props) {
  const ownEmail = useAppSelector(({ userInfoReducer }) => userInfoReducer.userInfo.data?.email);
  const row = useRef<ComponentRef<typeof ScrollView>>(null);
  const { shareWith, typedAddress: typed = '' } = momDetails;

  // Computed at each render, because the members may arrive after the user has begun to type.
  const suggested = typed === '' ? [] : (membersOfProject.data ?? []).filter(({ fullName }) => containsText(fullName, typed));
  const isSuggesting = suggested.length > 0;
  const tellSuggesting = useEffectEvent(onSuggesting);
  useEffect(() => tellSuggesting(isSuggesting), [isSuggesting]);

  const onChangeText = (typedAddress: string) => setMomDetails((before) => ({ ...before, typedAddress }));
  const wasAdded = useRef(false);
  const add = (entry: ShareWithEntry) => {
    wasAdded.current = true;
    setMomDetails((before) => ({ ...before, shareWith: [...before.shareWith, entry], typedAddress: '' }));
  };
  const showAdded = () => {
    if (wasAdded.current) row.current?.scrollToEnd();
    wasAdded.current = false;
  };
  const remove = (gone: ShareWithEntry | undefined) =>
    setMomDetails((before) => ({ ...before, shareWith: before.shareWith.filter((entry) => entry !== gone) }));
  const submit = () => {
    const refusal = addressRefusal(typed, shareWith, ownEmail);
    if (refusal) SweetAlert(refusal, 'error');
    else add({ email: typed, name: '' });
  };

  return (
    <View style={styles.over}>
      <Needed label="Share With" missing={missing.shareWith}>
        <BorderLabel text="Share With" style={[outlinedStyles.label, styles.label]} />
        <View style={outlinedStyles.box}>
          <ScrollView
            ref={row}
            horizontal
            showsHorizontalScrollIndicator={false}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.row}
            onContentSizeChange={showAdded}
          >
            {shareWith.map((entry, at) => (
              <View key={`${at} ${addressOf(entry)}`} style={styles.chip}>
                <Text numberOfLines={1} style={styles.name}>
                  {nameOf(entry)}
                </Text>
                <IconButton icon="close" size={16} label={`Remove ${nameOf(entry)}`} style={styles.remove} onPress={() => remove(entry)} />
              </View>
            ))}
            <TextInput
              accessibilityLabel="Share With"
              placeholder={shareWith.length === 0 ? 'Name or e-mail address' : undefined}
              placeholderTextColor={colors.textFaint}
              value={typed}
              onFocus={() => tryAgain(membersOfProject)}
              onChangeText={onChangeText}
              autoCapitalize="none"
              autoCorrect={false}
              keyboardType="email-address"
              returnKeyType="done"
              submitBehavior="submit"
              onSubmitEditing={submit}
              onKeyPress={({ nativeEvent }) => {
                if (nativeEvent.key === 'Backspace' && typed === '') remove(shareWith.at(-1));
              }}
              style={[styles.text, shareWith.length === 0 ? styles.whole : styles.short]}
            />
          </ScrollView>
        </View>
      </Needed>
      <Suggestions
        rows={suggested}
        text={({ fullName }) => fullName}
        isDisabled={({ email }) => email === ownEmail || isListed(shareWith, email)}
        onPick={({ _id: id, email, fullName: name }) => add({ email, name, id })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  over: raised(2),
  label: { top: -2 },
  row: { flexGrow: 1, alignItems: 'center', gap: space.s, paddingHorizontal: space.s },
  chip: { flexDirection: 'row', alignItems: 'center', maxWidth: 220, height: 32, paddingLeft: space.m, borderRadius: radius.pill, backgroundColor: colors.selected },
  name: { ...type.body, flexShrink: 1, color: colors.onSelected },
  remove: { marginVertical: -6, marginRight: -4 },
  text: { height: 48, paddingVertical: 0, paddingHorizontal: space.s, fontFamily: fonts.regular, fontSize: 16, color: colors.field },
  whole: { flex: 1, minWidth: 0 },
  short: { flexGrow: 1, width: 120 },
});
