import type { FileFieldsFragment } from '@/api/documents/localState.generated';
import { addressProofs, panCard } from '@/api/localState';
import { persistNow } from '@/api/persistor';
import { isNoRoom } from '@/platform/files/noRoom';
import type { PickedFile } from '@/platform/pickers/types';
import { getFileExtension } from '@/services/fileNames';
import { keptFiles } from '@/services/keptFiles';
import { getRNFile, type UploadFile } from '@/services/uploadFile';

/**
 * A picture of a document for the KYC. Pictures, kind and number of the proof, and the address are stored in two
 * records of the cache, also across restarts, until the user signs out.
 */
export type DocumentPicture = Omit<FileFieldsFragment, '__typename'>;

export const NO_PICTURE: DocumentPicture = { uri: '', path: '', fileName: '', fileType: '' };

/**
 * Stores a picked picture and returns its record. Addresses change with each start, so the record has the stored path.
 */
export async function keepPicture(picked: PickedFile): Promise<DocumentPicture> {
  const { path, fileName, fileType } = await keptFiles.keep(picked);
  return { uri: path, path, fileName, fileType };
}

/** The message for a picture that could not be picked or stored. */
export const reasonNotKept = (error: unknown): string =>
  isNoRoom(error)
    ? 'There is not enough room on your phone for this picture. Please free some storage, or pick a smaller one.'
    : 'We could not take over this picture. Please try another one.';

type Proof = Parameters<typeof addressProofs.write>[0];

export function writePanCard(picture: DocumentPicture): void {
  panCard.write(picture);
  persistNow();
}

/** Fields that the change does not contain are kept. */
export function writeAddressProofToStore(change: Proof): void {
  addressProofs.write(change);
  persistNow();
}

/**
 * For each key press. The cache is stored at the latest when the app goes to the background, as for choosing a photo.
 */
export const noteProofNumber = (idNumber: string): void => addressProofs.write({ idNumber });

/** Call it after the picture was replaced or removed. */
export async function forgetPicture(picture: DocumentPicture | null | undefined): Promise<void> {
  if (picture?.path) await keptFiles.remove(picture.path);
}

/** Creates the records for a KYC, unless those of an earlier attempt exist. */
export function prepareDocuments(): void {
  if (addressProofs.read()) return;
  const pictures = { frontSide: NO_PICTURE, backSide: NO_PICTURE, selfi: NO_PICTURE };
  addressProofs.write({ type: '', idNumber: '', address: '', proofDocumentExipryDate: '', ...pictures });
  panCard.write(NO_PICTURE);
}

/** A stored picture as the upload needs it; undefined if its file no longer exists. */
export async function uploadOf(
  picture: DocumentPicture | null | undefined,
  defaultName: string,
): Promise<UploadFile | undefined> {
  const address = picture?.path ? await keptFiles.addressOf(picture.path) : null;
  if (!picture || !address) return undefined;
  return getRNFile({ ...picture, path: address }, `${defaultName}.${getFileExtension(picture.path ?? '')}`);
}
