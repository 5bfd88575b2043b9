import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import PagerView from 'react-native-pager-view';

type Props = {
  /** The index of the visible page. */
  at: number;
  /** Called when the user has swiped to another page. */
  onChange: (at: number) => void;
  pages: { key: string; content: ReactNode }[];
};

/** Pages side by side, one of which is visible. The user swipes between them. */
export function Pages({ at, onChange, pages }: Props) {
  const pager = useRef<PagerView>(null);
  // The page that the pager shows or is scrolling to. If this were only the visible page, a press on its tab during the
  // scroll wouldn't bring it back.
  const targetPage = useRef(at);
  useEffect(() => {
    if (targetPage.current === at) return;
    targetPage.current = at;
    pager.current?.setPage(at);
  }, [at]);
  return (
    <PagerView
      ref={pager}
      style={styles.pages}
      initialPage={at}
      keyboardDismissMode="on-drag"
      // Keep all pages attached: Android detaches those further away, and they lose their scroll position.
      offscreenPageLimit={pages.length}
      onPageSelected={({ nativeEvent: { position } }) => {
        targetPage.current = position;
        onChange(position);
      }}
    >
      {pages.map(({ key, content }) => (
        <View key={key} collapsable={false} style={styles.page}>
          {content}
        </View>
      ))}
    </PagerView>
  );
}

const styles = StyleSheet.create({ pages: { flex: 1 }, page: { flex: 1 } });
