import type { SocialLabelIcon } from '@/names/schemaEnums';
import type { SocialApprovalLabel } from '@/services/socialLabel';
import { COLORS } from '@/ui/theme/themeConfig';

type Pair = readonly [text: string, background: string];

const BLUE: Pair = [COLORS.blue700, COLORS.blue200];
const GREEN: Pair = [COLORS.green, COLORS.green200];
const RED: Pair = [COLORS.red700, COLORS.red200];
const ORANGE: Pair = [COLORS.orange700, COLORS.orange200];

const PAIRS: Partial<Record<SocialLabelIcon, Pair>> = {
  EQUITY: GREEN,
  LOW_RISK: GREEN,
  MOST_CONSISTENT: GREEN,
  NEW_INVESTOR: GREEN,
  HIGH_RETURNS: GREEN,
  FIRE: RED,
  POPULAR_PICKS: RED,
  MONTHLY_PERFORMER: ORANGE,
  PRO_INVESTOR: ORANGE,
  TOP_BRAND: ORANGE,
  TODAYS_PICK: [COLORS.gold, '#4A4A4A'],
};

export const socialLabelUtil = {
  getColor: ({ icon }: SocialApprovalLabel): Pair => PAIRS[icon as SocialLabelIcon] ?? BLUE,

  /** The most prominent label first; the given list stays as it is. */
  byPriority: <T extends SocialApprovalLabel>(labels: readonly T[]): T[] =>
    [...labels].sort((one, other) => (one.priority ?? 0) - (other.priority ?? 0)),
};
