interface PickedFile {
  path?: string | null;
  uri?: string | null;
  fileName?: string | null;
  fileType?: string | null;
}

/** A file as the multipart transport takes it. */
export interface UploadFile {
  uri: string;
  name: string;
  type: string;
}

export function getRNFile(file: PickedFile, defaultName: string): UploadFile {
  return {
    uri: file.path || file.uri || '',
    name: file.fileName || defaultName,
    type: file.fileType === 'application/pdf' ? 'application/pdf' : 'image/*',
  };
}
