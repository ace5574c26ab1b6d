import type { CtaTarget } from '@/names/ctaTargets';
import { COLORS } from '../../src/ui/theme/themeConfig';
import type { Domain } from '../domain';
import { type DrawingName, type FeedPictures, type IconName, picturesAt } from './feeds/pictures';

interface Page {
  /** The picture above the texts. */
  drawing?: DrawingName;
  title?: string;
  text?: string;
  bullets?: string[];
}

interface Tale {
  id: number;
  title: string;
  icon: IconName;
  /** Index of the background colour of the icon. */
  ground: number;
  color: string;
  seconds: number;
  pages: Page[];
  button: { text: string; target: CtaTarget; collectionId?: string };
  link?: { text: string; deeplink: string; icon: IconName };
}

const TALES: readonly Tale[] = [
  {
    id: 12,
    title: 'A little every month',
    icon: 'calender',
    ground: 0,
    color: COLORS.blue100,
    seconds: 4,
    pages: [
      { drawing: 'no-sips', title: 'Small, every month, without thinking of it' },
      {
        drawing: 'no-holdings',
        title: 'The price moves, your amount stays',
        text: 'In a dear month you buy fewer units, in a cheap month more. Over the years this evens out what you pay.',
      },
      {
        title: 'What you decide',
        bullets: [
          'An amount from ₹ 100',
          'A day of the month, best right after your salary',
          'How long: you can pause at any time, without a fee',
        ],
      },
    ],
    button: { text: 'See SIP funds', target: 'FUND_COLLECTIONS', collectionId: 'first-steps' },
    link: { text: 'My SIPs', deeplink: '/sips', icon: 'icon-folder-open' },
  },
  {
    id: 15,
    title: 'Save tax, and invest',
    icon: 'lock',
    ground: 1,
    color: COLORS.green100,
    seconds: 5,
    pages: [
      { drawing: 'return-filed', title: 'One fund, two uses', text: 'A tax-saving fund counts under section 80C.' },
      { title: 'Good to know', bullets: ['Up to ₹ 1,50,000 a year', 'It stays invested for three years'] },
    ],
    button: { text: 'See tax savers', target: 'FUND_COLLECTIONS', collectionId: 'save-tax' },
  },
  {
    id: 3,
    title: 'In a second',
    icon: 'lightening',
    ground: 4,
    color: COLORS.orange200,
    seconds: 1,
    pages: [
      { drawing: 'mandate-set-up', title: 'Direct funds cost less' },
      { drawing: 'documents-received', title: 'Nobody earns a commission' },
    ],
    button: { text: 'Bring your funds', target: 'IMPORT_FUNDS' },
  },
];

const BUTTON = '#233FAA';

const component = (type: string, more: object) => ({ type, url: null, description: null, bullets: null, ...more });

function pageOf({ drawing, title, text, bullets }: Page, { ground }: Tale, pictures: FeedPictures) {
  return {
    backgroundImage: null,
    components: [
      ...(drawing ? [component('image', { url: pictures.deep(328, 200, { drawing, ground, shape: ground }) })] : []),
      ...(title ? [component('title', { description: title })] : []),
      ...(text ? [component('text', { description: text })] : []),
      ...(bullets ? [component('bullets', { bullets: bullets.map((description) => ({ description })) })] : []),
    ],
  };
}

const action = (text: string, target: CtaTarget, data: object, more: object) => ({
  text,
  target,
  type: null,
  textColor: null,
  buttonColor: null,
  buttonBackgroundColor: null,
  leftIcon: null,
  data: { collectionId: null, collectionTarget: null, deeplink: null, ...data },
  ...more,
});

function storyOf(tale: Tale, pictures: FeedPictures) {
  const { id, icon, ground, color, seconds, pages, button, link } = tale;
  const { text, target, collectionId = null } = button;
  const primary = action(text, target, { collectionId }, { buttonBackgroundColor: BUTTON });
  const leftIcon = link && pictures.icon(link.icon, 24)?.light?.url;
  const secondary = link ? action(link.text, 'DEEPLINK', { deeplink: link.deeplink }, { leftIcon }) : null;
  return {
    storyId: id,
    backgroundColor: color,
    textColor: null,
    indicatorIcon: pictures.seal(icon, ground, 42, 21),
    timePerPage: seconds,
    pages: pages.map((page) => pageOf(page, tale, pictures)),
    actions: pages.map(() => ({ primary, secondary })),
    cta: { text, target, data: primary.data },
  };
}

/** Short stories about investing, which the app shows page by page. */
export const domain: Domain = {
  name: 'stories',
  resolvers: {
    Query: {
      storiesList: (_: unknown, _args: unknown, { origin }) =>
        TALES.map(({ id, title, icon, ground }) => ({
          storyId: id,
          title,
          icon: picturesAt(origin).seal(icon, ground, 56, 28),
        })),
      getAllStories: (_: unknown, _args: unknown, { origin }) => TALES.map((tale) => storyOf(tale, picturesAt(origin))),
      getStory(_: unknown, { storyId }: { storyId?: number | null }, { origin }) {
        const tale = TALES.find(({ id }) => id === storyId);
        return tale ? storyOf(tale, picturesAt(origin)) : null;
      },
    },
  },
};
