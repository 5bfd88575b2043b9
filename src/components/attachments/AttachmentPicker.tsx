import { useEffect, useRef, useState } from 'react';
import { Button } from '@/components/buttons/Button';
import { FileViewer } from './FileViewer';
import { type PickerProps, UploadPicker } from './UploadPicker';

type Props = PickerProps & {
  /** Called with the stored file's link when the user has looked at the file and pressed "Add". */
  onAdd: (link: string) => void;
};

/**
 * Uploads the picked file and shows it, with a button that attaches it. If the upload has waited for a connection or taken
 * long, or this component has unmounted before it ends, the file is attached at once.
 */
export function AttachmentPicker({ onAdd, ...picker }: Props) {
  const [link, setLink] = useState<string>();
  const isHere = useRef(false);
  useEffect(() => {
    isHere.current = true;
    return () => void (isHere.current = false);
  }, []);
  return (
    <>
      <UploadPicker {...picker} onStored={(stored, _, hasWaited) => (isHere.current && !hasWaited ? setLink(stored) : onAdd(stored))} />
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
