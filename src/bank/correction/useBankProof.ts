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

/** Whoever has chosen a file, or refused the camera, would wait for it otherwise. */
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

/** Where the form below keeps the proof. Functions, so that no report of a screen holds the file. */
export interface ProofKeeper {
  kept: () => PickedFile | undefined;
  keep: (file: PickedFile | undefined) => void;
}

/**
 * For the form of an account, from which the user goes on to its proof: whoever comes back to correct a slip finds the
 * file still picked. It never goes with another account.
 */
export function useProofKeeper() {
  const [file, setFile] = usePickedFile();
  const provenAccount = useRef<Account>(undefined);
  return (account: Account): ProofKeeper => {
    const isMeant = provenAccount.current && isCorrectionOf(account, provenAccount.current);
    if (!isMeant) setFile(undefined);
    return {
      kept: () => (isMeant ? file : undefined),
      keep(next) {
        provenAccount.current = account;
        setFile(next);
      },
    };
  };
}

/** The one proof of a bank account. Whoever picks nothing keeps the file that is there. */
export function useBankProof(keeper?: ProofKeeper) {
  const [own, setOwn] = usePickedFile();
  const [kept, setKept] = useState(keeper?.kept);
  const setProof = (file: PickedFile | undefined) => {
    if (!keeper) return setOwn(file);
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
    proof: keeper ? kept : own,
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
