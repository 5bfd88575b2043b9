import { useEffect, useRef, useState } from 'react';
import { Button } from '@/components/buttons/Button';
import { FileViewer } from './FileViewer';
import { type PickerProps, UploadPicker } from './UploadPicker';

type Props = PickerProps & {
  /** The user has seen the stored file and wants it attached. */
  onAdd: (link: string) => void;
};

/** Shows the stored file before it is attached. One that arrives after this was closed is attached at once. */
export function AttachmentPicker({ onAdd, ...picker }: Props) {
  const [link, setLink] = useState<string>();
  const isHere = useRef(false);
  useEffect(() => {
    isHere.current = true;
    return () => void (isHere.current = false);
  }, []);
  return (
    <>
      <UploadPicker {...picker} onStored={(stored) => (isHere.current ? setLink(stored) : onAdd(stored))} />
      <FileViewer link={link} onClose={() => setLink(undefined)}>
        <Button
          label="Add"
          onPress={() => {
            if (link) onAdd(link);
            setLink(undefined);
          }}
        />
      </FileViewer>
    </>
  );
}
