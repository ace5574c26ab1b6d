import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { Kind, parse } from 'graphql';
import type { Context, Domain, Resolver } from '../domain';
import { marketOf } from '../funds/market';
import { pendingActions } from '../person/pendingActions';
import { profileOf } from '../person/profile';
import { gallery } from './feeds/gallery';
import { home } from './feeds/home';
import { mutualFunds } from './feeds/mutualFunds';
import { pictureFor, picturesAt } from './feeds/pictures';
import { type ComposeFeed, cardsOf } from './feeds/record';
import { taxCentre } from './feeds/taxCentre';
import { watchedFunds } from './funds';

const SCHEMA = fileURLToPath(new URL('../schema/feeds.graphql', import.meta.url));

/** Resolvers that return null for missing fields, since a card has few of the fields in the schema. */
function readOrNull(): Record<string, Record<string, Resolver>> {
  const types = parse(readFileSync(SCHEMA, 'utf8')).definitions.filter(
    (definition) => definition.kind === Kind.OBJECT_TYPE_DEFINITION,
  );
  return Object.fromEntries(
    types.map(({ name, fields = [] }) => [
      name.value,
      Object.fromEntries(
        fields.map((field): [string, Resolver] => [
          field.name.value,
          (record: Record<string, unknown>) => record[field.name.value] ?? null,
        ]),
      ),
    ]),
  );
}

const firstName = (...of: Parameters<typeof profileOf>) =>
  String(profileOf(...of).personal.fullName ?? '').split(' ')[0] || null;

const sectionsOf = (name: string, compose: ComposeFeed, context: Context) =>
  compose({
    ...context,
    card: cardsOf(name),
    pictures: picturesAt(context.origin),
    market: marketOf(context.world),
  });

const feed =
  (name: string, compose: ComposeFeed): Resolver =>
  (_source, _args, context) => {
    const { person, world } = context;
    return {
      name,
      data: {
        homeCards: sectionsOf(name, compose, context),
        analytics: {
          userStatus: person && (pendingActions(person, world).length > 0 ? 'PENDING' : 'COMPLETE'),
          bookMarkItemsCount: person ? watchedFunds(person, world).length : 0,
        },
        otherInfo: person && { userName: firstName(person, world) },
      },
    };
  };

export const domain: Domain = {
  name: 'feeds',
  resolvers: {
    ...readOrNull(),
    Query: {
      homeScreenV2: feed('home', home),
      taxCenterScreen: feed('tax', taxCentre),
      storyCardsScreen: feed('gallery', gallery),
      mutualFundsHomeScreen: (_source, _args, context) => ({ sections: sectionsOf('funds', mutualFunds, context) }),
      mutualFundsHomeScreenV2: feed('funds', mutualFunds),
    },
  },
  routes: {
    'GET /feed/picture.svg': (request) =>
      pictureFor(new URL(request.url).searchParams.get('of')) ?? new Response(null, { status: 404 }),
  },
};
