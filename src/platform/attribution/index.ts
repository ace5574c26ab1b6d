import branch, { BranchEvent } from 'react-native-branch';
import { createInbox } from '@/platform/inbox';
import { quietly } from '@/platform/recorded/quietly';
import type { Attribution, LinkParameters, StandardEvent } from './types';

const STANDARD: Record<StandardEvent, string> = {
  LOGIN: BranchEvent.Login,
  COMPLETE_REGISTRATION: BranchEvent.CompleteRegistration,
  VIEW_CART: BranchEvent.ViewCart,
  PURCHASE: BranchEvent.Purchase,
};

const call = <T>(run: () => T) => quietly('The attribution service', run);

const links = createInbox<LinkParameters>(() => {
  call(() =>
    branch.subscribe(({ error, params }) => {
      if (!error && params) links.deliver(params as LinkParameters);
    }),
  );
});

export const attribution: Attribution = {
  setIdentity: (identity) => void call(() => branch.setIdentity(identity)),
  forgetIdentity: () => void call(() => branch.logout()),
  logStandardEvent: (event, details) =>
    void call(() => new BranchEvent(STANDARD[event], [], { alias: details?.alias }).logEvent().catch(() => undefined)),
  logCustomEvent: (name) => void call(() => new BranchEvent(name).logEvent().catch(() => undefined)),
  onLink: links.listen,
};
