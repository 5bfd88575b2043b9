import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import PagerView from 'react-native-pager-view';

type Props = {
  /** The page in sight. */
  at: number;
  /** Somebody swiped to another. */
  onChange: (at: number) => void;
  pages: { key: string; content: ReactNode }[];
};

/** Pages side by side, each as large as the whole. */
export function Pages({ at, onChange, pages }: Props) {
  const pager = useRef<PagerView>(null);
  // Where the pager is, or is on its way to: a tab pressed meanwhile sends it elsewhere.
  const heading = useRef(at);
  useEffect(() => {
    if (heading.current === at) return;
    heading.current = at;
    pager.current?.setPage(at);
  }, [at]);
  return (
    <PagerView
      ref={pager}
      style={styles.pages}
      initialPage={at}
      keyboardDismissMode="on-drag"
      // Android takes pages further away out of the view, and they lose where they were scrolled to.
      offscreenPageLimit={pages.length}
      onPageSelected={({ nativeEvent: { position } }) => {
        heading.current = position;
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
