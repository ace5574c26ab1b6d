import { expect, it } from 'vitest';
import { createInbox } from './inbox';

it('keeps items until there is a listener, and delivers each item once', () => {
  const inbox = createInbox<string>(() => inbox.deliver('opened the app'));
  inbox.deliver('early');
  const heard: string[] = [];
  const end = inbox.listen((item) => heard.push(item));
  expect(heard).toEqual(['early', 'opened the app']);
  end();
  inbox.deliver('between screens');
  inbox.listen((item) => heard.push(`again: ${item}`));
  expect(heard[2]).toBe('again: between screens');
  expect(heard).toHaveLength(3);
});
