/** A file of the device as a multipart form takes it. */
export type FormFile = (file: { uri: string; name: string; type: string }) => Promise<Blob>;
