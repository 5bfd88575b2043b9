import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FailedFile } from '@/components/attachments/FailedFile';
import { LoadingSpinner } from '@/components/lists/ListStates';
import { colors } from '@/theme';
import { loadNewBuild } from './newBuild';
import type PdfFrame from './pdfFrame';
import { readStoredFile } from './storedFile';

export type PdfViewProps = { address: string };

/** Shows a PDF file from the web. The user scrolls through its pages and zooms with two fingers or a double tap. */
export function PdfView({ address }: PdfViewProps) {
  const [attempt, setAttempt] = useState(0);
  const retry = () => {
    void loadNewBuild();
    setAttempt(attempt + 1);
  };
  return (
    <View role="group" accessibilityLabel="PDF" style={styles.panel}>
      <Pages key={`${attempt} ${address}`} address={address} onRetry={retry} />
    </View>
  );
}

// The code that reads PDF files is large: load it only when the user opens one.
const loadFrame = () => import('./pdfFrame');

function Pages({ address, onRetry }: { address: string; onRetry: () => void }) {
  const [Frame, setFrame] = useState<typeof PdfFrame>();
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');

  useEffect(() => {
    loadFrame().then(
      (module) => setFrame(() => module.default),
      () => setState('failed'),
    );
  }, []);

  if (state === 'failed') return <FailedFile address={address} onRetry={onRetry} />;
  return (
    <>
      {Frame && (
        <Frame
          read={() => readStoredFile(address)}
          onShown={async () => setState('shown')}
          onFailed={async () => setState('failed')}
          dom={{ style: styles.fill }}
        />
      )}
      {state === 'loading' && (
        <View style={styles.waiting}>
          <LoadingSpinner />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  panel: { flex: 1, overflow: 'hidden', backgroundColor: colors.line },
  fill: { flex: 1 },
  waiting: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
