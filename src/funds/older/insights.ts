import { lookup } from '@/services/lookup';

interface Rating {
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

/** The label of a rating type. A type that this app version does not know keeps the server's name. */
export const getRatingLabel = (ratingType: string) => lookup(LABELS, ratingType, ratingType);

/** The label of the highest rating. If no rating is above 0, that of the first one. */
export function getHighestRating(ratings: readonly Rating[]): string | undefined {
  const best = Math.max(0, ...ratings.map(({ rating }) => rating));
  const chosen = (best > 0 && ratings.find(({ rating }) => rating === best)) || ratings[0];
  return chosen && getRatingLabel(chosen.ratingType);
}
