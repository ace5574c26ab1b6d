import { getDocumentAsync } from 'expo-document-picker';
import { launchCameraAsync, launchImageLibraryAsync, requestCameraPermissionsAsync } from 'expo-image-picker';
import { pickOnce } from './pickOnce';
import type { PickedFile, Pickers } from './types';

const lastPart = (address: string) => (/^(data|blob):/.test(address) ? '' : (address.split('/').pop() ?? ''));

const pickDocument = pickOnce(async (type: string, unknownType: string = type): Promise<PickedFile | null> => {
  const { assets } = await getDocumentAsync({ type });
  const file = assets?.[0];
  return file ? { fileName: file.name, fileType: file.mimeType ?? unknownType, uri: file.uri, size: file.size } : null;
});

/** For phones and browsers. */
export const pickers: Pickers = {
  pickPdf: () => pickDocument('application/pdf'),
  pickFile: () => pickDocument('*/*', 'application/octet-stream'),
  pickPhoto: pickOnce(async (from) => {
    if (from === 'camera' && !(await requestCameraPermissionsAsync()).granted) {
      throw new Error('The app may not use the camera.');
    }
    const launch = from === 'camera' ? launchCameraAsync : launchImageLibraryAsync;
    const { assets } = await launch({ mediaTypes: 'images', quality: 0.8 });
    const photo = assets?.[0];
    if (!photo) return null;
    return {
      fileName: photo.fileName ?? lastPart(photo.uri),
      fileType: photo.mimeType ?? 'image/jpeg',
      uri: photo.uri,
      size: photo.fileSize,
    };
  }),
};
