import { useLastPick } from '@/app/forms/useLastPick';
import { usePickedFile } from '@/app/forms/usePickedFile';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { pickers } from '@/platform/pickers';
import type { PickedFile } from '@/platform/pickers/types';

const MAX_STATEMENT_BYTES = 2_097_152;

/** The error message for a file that is too large. If the size is unknown, there is none. */
const sizeProblem = ({ size }: Pick<PickedFile, 'size'>): string | undefined =>
  (size ?? 0) > MAX_STATEMENT_BYTES ? 'File size exceeded 2 MB' : undefined;

/** The PDF that the user has picked. If a new pick fails, the previous file is kept. */
export function usePickedStatement() {
  const [picked, setPicked] = usePickedFile();
  const error = picked && sizeProblem(picked);
  const picks = useLastPick();
  const errorToast = useErrorToast();
  const showPickError = () =>
    errorToast.show({ text: 'Failed to load file. Please try again', position: 'bottom', duration: 3000 });
  return {
    picked,
    error,
    /** Set once the file can be sent. */
    file: picked?.uri && picked.size && !error ? picked : undefined,
    remove() {
      picks.drop();
      setPicked(undefined);
    },
    async pick(): Promise<void> {
      const isLast = picks.begin();
      try {
        const file = await pickers.pickPdf();
        if (!file) return showPickError();
        if (!isLast()) return;
        errorToast.dismiss();
        setPicked(file);
      } catch (failure) {
        console.debug('FilePickerManager Error: ', failure);
        showPickError();
      }
    },
  };
}
