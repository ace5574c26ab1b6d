import { useLastPick } from '@/app/forms/useLastPick';
import { usePickedFile } from '@/app/forms/usePickedFile';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { pickers } from '@/platform/pickers';
import type { PickedFile } from '@/platform/pickers/types';

const LARGEST_STATEMENT = 2_097_152;

/** What speaks against sending a file. Of a file without a size nobody knows whether it is too large. */
const sizeProblem = ({ size }: Pick<PickedFile, 'size'>): string | undefined =>
  (size ?? 0) > LARGEST_STATEMENT ? 'File size exceeded 2 MB' : undefined;

/** One PDF that the user picks. Whoever picks nothing keeps what is there. */
export function usePickedStatement() {
  const [picked, setPicked] = usePickedFile();
  const error = picked && sizeProblem(picked);
  const picks = useLastPick();
  const errorToast = useErrorToast();
  const tellNoFile = () =>
    errorToast.show({ text: 'Failed to load file. Please try again', position: 'bottom', duration: 3000 });
  return {
    picked,
    error,
    /** The file, once it may be sent. */
    file: picked?.uri && picked.size && !error ? picked : undefined,
    remove() {
      picks.drop();
      setPicked(undefined);
    },
    async pick(): Promise<void> {
      const isLast = picks.begin();
      try {
        const file = await pickers.pickPdf();
        if (!file) return tellNoFile();
        if (!isLast()) return;
        errorToast.dismiss();
        setPicked(file);
      } catch (failure) {
        console.debug('FilePickerManager Error: ', failure);
        tellNoFile();
      }
    },
  };
}
