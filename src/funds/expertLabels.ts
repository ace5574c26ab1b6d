import type { SocialApprovalLabel } from '@/services/socialLabel';
import { isSameId } from './compare/compareList';

/** The expert labels of a fund with their current descriptions. Labels without an icon are left out. */
export const describedLabels = (
  labels: readonly SocialApprovalLabel[] | null | undefined,
  described: readonly SocialApprovalLabel[] = [],
) =>
  (labels ?? []).map((label) => described.find(({ id }) => isSameId(id, label.id)) ?? label).filter(({ icon }) => icon);
