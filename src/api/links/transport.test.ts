import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { ApolloClient, gql, InMemoryCache } from '@apollo/client';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';

vi.mock('@/platform/upload', () => import('@/platform/upload/index.web'));
const { transport } = await import('./transport');

const received: Request[] = [];
const server = createServer((request, response) => {
  const chunks: Buffer[] = [];
  request.on('data', (chunk) => chunks.push(chunk));
  request.on('end', () => {
    const headers = { 'content-type': request.headers['content-type'] ?? '' };
    received.push(new Request('http://server/', { method: 'POST', headers, body: Buffer.concat(chunks) }));
    response.setHeader('content-type', 'application/json');
    response.end('{"data":{"uploadKycDocs":{"success":true}}}');
  });
});

beforeAll(() => new Promise<void>((resolve) => void server.listen(0, resolve)));
afterAll(() => void server.close());

it('sends each file of the variables as its own part of a multipart request', async () => {
  const uri = `http://localhost:${(server.address() as AddressInfo).port}/`;
  const client = new ApolloClient({ cache: new InMemoryCache(), link: transport(uri) });
  const picture = { uri: 'data:image/png;base64,iVBORw0KGgo=', name: 'pan.png', type: 'image/png' };
  await client.mutate({
    mutation: gql`mutation uploadKycDocs($kycDocs: KycDocsInput) { uploadKycDocs(kycDocs: $kycDocs) { success } }`,
    variables: { kycDocs: { address: '12 Hill Road', panCard: picture, photograph: picture } },
  });

  // React Native's type of `FormData` has no `get`.
  const form = (await received[0]!.formData()) as unknown as { get(name: string): File | string };
  const operation = JSON.parse(String(form.get('operations')));
  expect(operation.variables.kycDocs).toEqual({ address: '12 Hill Road', panCard: null, photograph: null });
  const parts = Object.entries(JSON.parse(String(form.get('map'))) as Record<string, string[]>);
  expect(parts.flatMap(([, paths]) => paths).sort()).toEqual([
    'variables.kycDocs.panCard',
    'variables.kycDocs.photograph',
  ]);
  for (const [name] of parts) {
    const file = form.get(name) as File;
    expect([file.name, file.type, file.size]).toEqual(['pan.png', 'image/png', 8]);
  }
});
