declare module 'apollo-upload-client/UploadHttpLink.mjs' {
  import type { ApolloLink } from '@apollo/client';

  interface UploadOptions {
    uri?: string;
    isExtractableFile?: (value: unknown) => boolean;
    fetch?: (address: string, init?: RequestInit) => Promise<Response>;
  }

  const UploadHttpLink: new (options: UploadOptions) => ApolloLink;
  export default UploadHttpLink;
}
