import { type Domain, signedIn } from '../domain';
import { perPerson } from '../world';

interface Rating {
  rating: number;
  tags: string[];
  feedback: string | null;
  updatedAt: number;
}

/** The person's latest rating of the app. */
const ratingOf = perPerson<{ latest: Rating | null }>(() => ({ latest: null }));

interface RatingInput {
  rating?: number | null;
  tags?: (string | null)[] | null;
  feedback?: string | null;
}

export const domain: Domain = {
  name: 'rating',
  resolvers: {
    Query: {
      appRating: (_source, _args, { person, world }) => person && ratingOf(person, world).latest,
    },
    Mutation: {
      updateAppRating(_source, { rating, tags, feedback }: RatingInput, context) {
        const person = signedIn(context);
        const isStars = Number.isInteger(rating) && Number(rating) >= 0 && Number(rating) <= 5;
        if (!isStars) return { success: false, message: 'Give 1 to 5 stars, or 0 for none.' };
        ratingOf(person, context.world).latest = {
          rating: Number(rating),
          tags: (tags ?? []).filter((tag) => tag !== null),
          feedback: feedback ?? null,
          updatedAt: context.world.clock.now().getTime(),
        };
        return { success: true, message: null };
      },
    },
  },
};
