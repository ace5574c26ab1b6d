import { lookup } from '@/services/lookup';

interface Verdict {
  ratingType: string;
  rating: number;
}

const LABELS: Record<string, string> = {
  RETURN: 'Returns',
  ALPHA: 'Return consistency',
  BETA: 'Fund volatility',
  SHARPE: 'Returns per unit risk',
  IR: 'Fund manager performance',
  EFFECTIVE_MATURITY: 'Effective maturity',
  CREDIT_RATING: 'Credit rating',
  MODIFIED_DURATION: 'Modified duration',
  YTM: 'YTM rating',
  DC: 'DC rating',
};

/** A measure that is newer than the app keeps the server's name. */
export const getRatingLabel = (ratingType: string) => lookup(LABELS, ratingType, ratingType);

/** The label of the best score above 0, the first of equal ones; else that of the first verdict. */
export function getHighestRating(verdicts: readonly Verdict[]): string | undefined {
  const best = Math.max(0, ...verdicts.map(({ rating }) => rating));
  const chosen = (best > 0 && verdicts.find(({ rating }) => rating === best)) || verdicts[0];
  return chosen && getRatingLabel(chosen.ratingType);
}
