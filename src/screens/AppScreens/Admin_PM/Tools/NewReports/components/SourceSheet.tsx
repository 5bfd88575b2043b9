import { Sources } from '@/components/attachments/UploadPicker';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { type as text } from '@/theme';

type Props = { control: SheetControl; title: string; height?: number; onUpload?: () => void; onFileManager?: () => void };

/** Asks whether to attach a new file or one from a project's folders. */
export const SourceSheet = ({ control, title, height = 170, onUpload, onFileManager }: Props) => (
  <Sheet control={control} height={height} title={title} titleStyle={text.heading}>
    <Sources
      sources={[
        { label: 'New Upload', icon: 'upload', run: onUpload },
        { label: 'File Manager', icon: 'folder', run: onFileManager },
      ]}
      onChoose={({ run }) => run?.()}
    />
  </Sheet>
);
