import { Canvases, type CanvasName } from './names';

type CanvasKey = keyof typeof Canvases;

const WITHOUT_LINK = new Set<CanvasKey>([
  'itPortalLogin',
  'importXmlResults',
  'itrEverify',
  'itrRefund',
  'itrRefundFAQ',
  'itrStatus',
  'itrStatusFAQ',
  'dummyJsx',
  'paytaxHeader',
  'cgDocAdditionalDetails',
]);

const OWN_SLUGS: Partial<Record<CanvasKey, string>> = {
  deductionsOther: 'otherdeductions',
  ifscSearch: 'ifsc',
  lifeCycleReturnsList: 'lifecyclelist',
  lifeCycleReturnsTracker: 'lifecycletrack',
};

/** The canvas that a filing link opens, by the link's last part. */
export const workflowMapForDeepLinks: ReadonlyMap<string, CanvasName> = new Map(
  (Object.keys(Canvases) as CanvasKey[])
    .filter((key) => !WITHOUT_LINK.has(key))
    .map((key) => [OWN_SLUGS[key] ?? key.toLowerCase(), Canvases[key]]),
);
