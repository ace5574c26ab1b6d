import type { SocialApprovalLabel } from '@/services/socialLabel';
import { isSameId } from './compare/compareList';

/** The labels of a fund, as the server describes them today. One without an icon is not shown. */
export const describedLabels = (
  labels: readonly SocialApprovalLabel[] | null | undefined,
  described: readonly SocialApprovalLabel[] = [],
) =>
  (labels ?? []).map((label) => described.find(({ id }) => isSameId(id, label.id)) ?? label).filter(({ icon }) => icon);
