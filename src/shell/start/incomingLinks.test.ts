import { beforeEach, expect, it, vi } from 'vitest';
import type { DeepLinkInfo } from '@/app/appConfig';
import { onIncomingLink } from './incomingLinks';

const OWN = 'https://go.vontra.example';
const { service, system } = vi.hoisted(() => {
  const source = () => {
    const played = {
      tell: (_: unknown) => {},
      onLink(listener: (item: unknown) => void) {
        played.tell = listener;
        return () => undefined;
      },
    };
    return played;
  };
  return { service: source(), system: source() };
});
vi.mock('@/platform/attribution', () => ({ attribution: service }));
vi.mock('@/platform/systemLinks', () => ({ systemLinks: system }));
vi.mock('@/services/settings', () => ({ settings: { BRANCH_KEY: 'key', BRANCH_LINK: 'https://go.vontra.example' } }));

let taken: DeepLinkInfo[] = [];
beforeEach(() => {
  taken = [];
  onIncomingLink((link) => taken.push(link));
});

it('takes a link of another app once, however often the service reports it', () => {
  const url = 'vontra://links/hra';
  system.tell(url);
  for (let visit = 0; visit < 3; visit += 1) service.tell({ '+clicked_branch_link': false, '+non_branch_link': url });
  expect(taken).toEqual([{ url }]);
});

it.each([`${OWN}/Xa12`, 'vontra://open?link_click_id=7'])('leaves %s to the service, which knows its path', (url) => {
  system.tell(url);
  expect(taken).toEqual([]);
  service.tell({ '+clicked_branch_link': true, '~referring_link': `${OWN}/Xa12`, $deeplink_path: 'pack/86' });
  service.tell({ '+clicked_branch_link': false, '+non_branch_link': url });
  expect(taken).toEqual([{ url: `${OWN}/Xa12`, path: 'pack/86' }]);
});

it('takes a link of the own host once and unchanged if the service does not know it', () => {
  const url = `${OWN}/fund?id=1`;
  system.tell(url);
  service.tell({ '+non_branch_link': url });
  service.tell({ '+non_branch_link': url });
  expect(taken).toEqual([{ url }]);
});
