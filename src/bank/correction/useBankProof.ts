import { usePickedFile } from '@/app/usePickedFile';
import { EVENT_API_RESPONSE } from '@/names/events';
import { pickers } from '@/platform/pickers';
import type { PickedFile } from '@/platform/pickers/types';
import { toast } from '@/platform/toast';
import { recordEvent } from '@/services/analytics';
import type { MediaOption } from './MediaOptionsModal';

/** Phones name the type of a PDF in several ways. */
export const isPdf = ({ fileType }: Pick<PickedFile, 'fileType'>): boolean => fileType.toLowerCase().includes('pdf');

const recordPicker = (outcome: object) =>
  recordEvent({
    eventName: EVENT_API_RESPONSE,
    extraInfo: { api: 'Show Image Picker', ...outcome, subScreen: 'Select Bank Document' },
  });

/** Whoever has chosen a file, or refused the camera, would wait for it otherwise. */
function tellFailure(reason: string): null {
  toast.show({ text: `${reason} Please choose another way.`, type: 'danger' });
  return null;
}

async function pickPhoto(from: 'camera' | 'library'): Promise<PickedFile | null> {
  try {
    const photo = await pickers.pickPhoto(from);
    if (!photo) recordPicker({ status: 'Cancelled', message: 'Image Picker Cancelled' });
    return photo;
  } catch (error) {
    recordPicker({ status: 'Failed', message: 'Image Picker Error', error: String(error) });
    return tellFailure(from === 'camera' ? 'We could not use the camera.' : 'We could not open your photos.');
  }
}

async function pickPdf(): Promise<PickedFile | null> {
  try {
    const file = await pickers.pickPdf();
    return file?.size === 0 ? tellFailure('This file is empty.') : file;
  } catch (error) {
    console.debug('picker', error);
    return tellFailure('We could not open this file.');
  }
}

/** The one proof of a bank account. Whoever picks nothing keeps the file that is there. */
export function useBankProof() {
  const [proof, setProof] = usePickedFile();
  return {
    proof,
    remove: () => setProof(undefined),
    async pick(option: MediaOption): Promise<void> {
      const from = option === 'image-camera' ? 'camera' : 'library';
      const file = await (option === 'pdf' ? pickPdf() : pickPhoto(from));
      if (file) setProof(file);
    },
  };
}
