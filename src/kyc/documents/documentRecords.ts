import type { FileFieldsFragment } from '@/api/documents/localState.generated';
import { addressProofs, panCard } from '@/api/localState';
import { persistNow } from '@/api/persistor';
import { isNoRoom } from '@/platform/files/noRoom';
import type { PickedFile } from '@/platform/pickers/types';
import { getFileExtension } from '@/services/fileNames';
import { keptFiles } from '@/services/keptFiles';
import { getRNFile, type UploadFile } from '@/services/uploadFile';

/**
 * The documents of a KYC in the making. Their pictures, the kind and number of the proof and the address wait in two
 * records of the cache, also over a restart, until the signature sends them all.
 */
export type DocumentPicture = Omit<FileFieldsFragment, '__typename'>;

export const NO_PICTURE: DocumentPicture = { uri: '', path: '', fileName: '', fileType: '' };

/** The picture as the records hold it. Addresses change with each start, so it is its kept path that names it. */
export async function keepPicture(picked: PickedFile): Promise<DocumentPicture> {
  const { path, fileName, fileType } = await keptFiles.keep(picked);
  return { uri: path, path, fileName, fileType };
}

/** Why a picture could not be picked or kept, for its user. */
export const reasonNotKept = (error: unknown): string =>
  isNoRoom(error)
    ? 'There is not enough room on your phone for this picture. Please free some storage, or pick a smaller one.'
    : 'We could not take over this picture. Please try another one.';

type Proof = Parameters<typeof addressProofs.write>[0];

export function writePanCard(picture: DocumentPicture): void {
  panCard.write(picture);
  persistNow();
}

/** What the change does not name stays. */
export function writeAddressProofToStore(change: Proof): void {
  addressProofs.write(change);
  persistNow();
}

/** While it is typed. It is written down at the latest when the app gives way to the photos. */
export const noteProofNumber = (idNumber: string): void => addressProofs.write({ idNumber });

/** After another picture has taken its place. */
export async function forgetPicture(picture: DocumentPicture | null | undefined): Promise<void> {
  if (picture?.path) await keptFiles.remove(picture.path);
}

/** Begins a KYC; what an earlier attempt has gathered stays. */
export function prepareDocuments(): void {
  if (addressProofs.read()) return;
  const pictures = { frontSide: NO_PICTURE, backSide: NO_PICTURE, selfi: NO_PICTURE };
  addressProofs.write({ type: '', idNumber: '', address: '', proofDocumentExipryDate: '', ...pictures });
  panCard.write(NO_PICTURE);
}

/** A kept picture as a request takes it; undefined when its file is gone. */
export async function uploadOf(
  picture: DocumentPicture | null | undefined,
  defaultName: string,
): Promise<UploadFile | undefined> {
  const address = picture?.path ? await keptFiles.addressOf(picture.path) : null;
  if (!picture || !address) return undefined;
  return getRNFile({ ...picture, path: address }, `${defaultName}.${getFileExtension(picture.path ?? '')}`);
}
