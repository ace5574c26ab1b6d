import { useRef, useState } from 'react';
import { useLastPick } from '@/app/forms/useLastPick';
import { usePickedFile } from '@/app/forms/usePickedFile';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { EVENT_API_RESPONSE } from '@/names/events';
import { pickers } from '@/platform/pickers';
import type { PickedFile } from '@/platform/pickers/types';
import { recordEvent } from '@/services/analytics';
import { isCorrectionOf } from '../form/accountRecord';
import type { MediaOption } from './MediaOptionsModal';

type Account = Parameters<typeof isCorrectionOf>[0];

/** Phones name the type of a PDF in several ways. */
export const isPdf = ({ fileType }: Pick<PickedFile, 'fileType'>): boolean => fileType.toLowerCase().includes('pdf');

const recordPicker = (outcome: object) =>
  recordEvent({
    eventName: EVENT_API_RESPONSE,
    extraInfo: { api: 'Show Image Picker', ...outcome, subScreen: 'Select Bank Document' },
  });

/** Shows why there is no file, since the user would wait for it otherwise. */
type TellFailure = (reason: string) => null;

async function pickPhoto(from: 'camera' | 'library', tellFailure: TellFailure): Promise<PickedFile | null> {
  try {
    const photo = await pickers.pickPhoto(from);
    if (!photo) recordPicker({ status: 'Cancelled', message: 'Image Picker Cancelled' });
    return photo;
  } catch (error) {
    recordPicker({ status: 'Failed', message: 'Image Picker Error', error: String(error) });
    return tellFailure(from === 'camera' ? 'We could not use the camera.' : 'We could not open your photos.');
  }
}

async function pickPdf(tellFailure: TellFailure): Promise<PickedFile | null> {
  try {
    const file = await pickers.pickPdf();
    return file?.size === 0 ? tellFailure('This file is empty.') : file;
  } catch (error) {
    console.debug('picker', error);
    return tellFailure('We could not open this file.');
  }
}

/**
 * Keeps the file in the form below. These are functions, so that reports of route parameters can't contain the file.
 */
export interface ProofKeeper {
  kept: () => PickedFile | undefined;
  keep: (file: PickedFile | undefined) => void;
}

/**
 * For the form of an account that leads to the screen for its proof. If the user goes back to correct a typing error,
 * the file stays picked. It is never used for another account.
 */
export function useProofKeeper() {
  const [file, setFile] = usePickedFile();
  const provenAccount = useRef<Account>(undefined);
  return (account: Account): ProofKeeper => {
    const isSameAccount = provenAccount.current && isCorrectionOf(account, provenAccount.current);
    if (!isSameAccount) setFile(undefined);
    // The next correction is compared with this one.
    provenAccount.current = account;
    return {
      kept: () => (isSameAccount ? file : undefined),
      keep(next) {
        provenAccount.current = account;
        setFile(next);
      },
    };
  };
}

/** The file that proves a bank account. Cancelling the picker keeps the current file. */
export function useBankProof(keeper?: ProofKeeper) {
  const [pickedFile, setPickedFile] = usePickedFile();
  const [kept, setKept] = useState(keeper?.kept);
  const setProof = (file: PickedFile | undefined) => {
    if (!keeper) return setPickedFile(file);
    setKept(file);
    keeper.keep(file);
  };
  const picks = useLastPick();
  const errorToast = useErrorToast();
  const tellFailure = (reason: string) => {
    errorToast.show({ text: `${reason} Please choose another way.`, type: 'danger' });
    return null;
  };
  return {
    proof: keeper ? kept : pickedFile,
    remove() {
      picks.drop();
      setProof(undefined);
    },
    async pick(option: MediaOption): Promise<void> {
      const isLast = picks.begin();
      const from = option === 'image-camera' ? 'camera' : 'library';
      const file = await (option === 'pdf' ? pickPdf(tellFailure) : pickPhoto(from, tellFailure));
      if (!file || !isLast()) return;
      errorToast.dismiss();
      setProof(file);
    },
  };
}
