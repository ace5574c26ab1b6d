import { ApolloLink } from '@apollo/client';
import UploadHttpLink from 'apollo-upload-client/UploadHttpLink.mjs';
import { from, switchMap } from 'rxjs';
import { httpFetch } from '@/platform/http';
import { isFormFile, toFormFile } from '@/platform/upload';
import { isFileRecord } from '@/platform/upload/types';

/** Replaces the file records in a value by files that can be uploaded. */
async function withFormFiles(value: unknown): Promise<unknown> {
  if (isFileRecord(value)) return toFormFile(value);
  if (Array.isArray(value)) return Promise.all(value.map(withFormFiles));
  if (typeof value !== 'object' || value === null || Object.getPrototypeOf(value) !== Object.prototype) return value;
  const members = Object.entries(value).map(async ([name, member]) => [name, await withFormFiles(member)]);
  return Object.fromEntries(await Promise.all(members));
}

const files = new ApolloLink((operation, forward) =>
  from(withFormFiles(operation.variables)).pipe(
    switchMap((variables) => {
      operation.variables = variables as typeof operation.variables;
      return forward(operation);
    }),
  ),
);

/** Sends an operation as JSON, or as a multipart request when its variables hold files. */
export const transport = (uri: string) =>
  ApolloLink.from([files, new UploadHttpLink({ uri, fetch: httpFetch, isExtractableFile: isFormFile })]);
