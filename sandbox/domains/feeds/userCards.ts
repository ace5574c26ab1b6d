import { season } from '@/filing/season';
import type { CardData, FeedCard } from '@/home/feed/types';
import type { CtaTarget } from '@/names/ctaTargets';
import type { PendingActions } from '@/names/schemaEnums';
import { getFormattedDate } from '@/services/dates';
import { midnight } from '../../days';
import { returnsOf } from '../../filing/returns';
import { marketOf } from '../../funds/market';
import { bookOf } from '../../investing/books';
import { figuresOf } from '../../investing/figures';
import { holdingsOf } from '../../investing/holdings';
import type { Person } from '../../people';
import { primaryAccount } from '../../person/bankAccounts';
import { importedLedgerOf } from '../../person/imports';
import { isUnderReview, kycOf } from '../../person/kyc';
import { pendingActions } from '../../person/pendingActions';
import { profileOf } from '../../person/profile';
import type { World } from '../../world';
import type { IconName } from './pictures';
import { cta, type FeedContext, text } from './record';

type PortfolioInfo = NonNullable<CardData['portfolioInfo']>;

/** The value of the person's funds, or null if there are none. */
export function portfolioInfo(person: Person, world: World): PortfolioInfo | null {
  const market = marketOf(world);
  const ledgers = [bookOf(person, world).ledger, importedLedgerOf(person, world)];
  const holdings = ledgers.flatMap((ledger) => holdingsOf(ledger, market));
  if (holdings.length === 0) return null;
  const { currentAmount, investedAmount, returnPercentage } = figuresOf(market, holdings);
  return {
    currentValue: {
      amount: currentAmount,
      colorEnum: 'Text1',
    },
    investedValue: {
      amount: investedAmount,
      colorEnum: 'Text1',
      changePercent: returnPercentage,
      changePercentColorEnum: { positive: 'Success', negative: 'Error' },
    },
    datePrefix: 'as on',
    date: getFormattedDate(midnight(market.valuedOn()), false, true),
    dateColorEnum: 'Text3',
  };
}

interface Step {
  target: CtaTarget;
  title: string;
  why: string;
  button: string;
  icon: IconName;
}

const CONFIRM_BANK: Step = {
  target: 'BANK_VERIFICATION_PENDING',
  icon: 'bank',
  title: 'Confirm your bank account',
  why: 'Two minutes. Needed before you can redeem.',
  button: 'Confirm now',
};

const STEPS: Partial<Record<PendingActions, Step>> = {
  KYC: {
    target: 'KYC_PENDING',
    icon: 'selfie',
    title: 'Complete your KYC',
    why: 'Your units and SIPs wait until it is approved.',
    button: 'Continue KYC',
  },
  KYC_ADDITIONAL_INFO_PENDING: {
    target: 'KYC_ADDITIONAL_INFO',
    icon: 'document',
    title: 'Some KYC details are missing',
    why: 'A few questions about you and your family.',
    button: 'Add details',
  },
  MANDATE_DIRECT: {
    target: 'MANDATE_PENDING',
    icon: 'createMandate',
    title: 'Let your SIP pay itself',
    why: 'Set up a mandate, and no instalment is missed.',
    button: 'Set up mandate',
  },
  PENNY_DROP_NOT_DONE: CONFIRM_BANK,
  PENNY_DROP_PENDING: CONFIRM_BANK,
};

const ABOUT_YOU: Step = {
  target: 'PROFILE_DETAILS_PENDING',
  icon: 'account',
  title: 'Tell us who invests',
  why: 'Your name, PAN and birthday, as the law asks.',
  button: 'Begin',
};
const YOUR_BANK: Step = {
  target: 'BANK_PENDING',
  icon: 'bank',
  title: 'Add your bank account',
  why: 'Payments come from it, and your money returns to it.',
  button: 'Add account',
};
const YOUR_NOMINEE: Step = {
  target: 'NOMINEE_PENDING',
  icon: 'heart',
  title: 'Add a nominee',
  why: 'So that your family gets what is theirs.',
  button: 'Add nominee',
};

/** The steps that the person still has to do, in the order in which an account is set up. */
export function openSteps(person: Person, world: World): Step[] {
  const { personal } = profileOf(person, world);
  if (!personal.pan || !personal.dateOfBirth || !personal.nationality) return [ABOUT_YOU];
  if (!primaryAccount(person, world)) return [YOUR_BANK];
  const waitsForOthers = isUnderReview(kycOf(person, world));
  const actions = pendingActions(person, world).filter((action) => !(action === 'KYC' && waitsForOthers));
  const steps = actions.flatMap((action) => STEPS[action] ?? []);
  const isSettled = personal.nomineeName !== null || personal.nomineeOpted !== null;
  return isSettled ? steps : [YOUR_NOMINEE, ...steps];
}

const MOST_VIEWS_A_MONTH = 3;

export const stepCard = (
  { card, pictures }: FeedContext,
  { target, title, why, button, icon }: Step,
  type: 'C13' | 'C13v2' = 'C13',
): FeedCard =>
  card(type, target, {
    backgroundColorEnum: 'BG9',
    title: text(title),
    description: text(why, 'Text3'),
    cta: cta(target, button),
    thumbnailV2: pictures.disc(icon, 80),
    data: { maxTimesToShow: MOST_VIEWS_A_MONTH },
  });

export const SAMPLE_STEP = STEPS.PENNY_DROP_NOT_DONE as Step;

const PORTFOLIO = {
  title: text('Your mutual funds'),
  subTitle: text('Current value', 'Text3'),
  description: text('Invested', 'Text3'),
  cta: cta('DASHBOARD_SCREEN', 'View portfolio', 'ContrastText', 'ConrastBG2'),
  nextScreen: { screen: 'Investments' },
};

export const portfolioCard = ({ card, pictures }: FeedContext, info: PortfolioInfo): FeedCard =>
  card('C22v2', 'portfolio', {
    ...PORTFOLIO,
    radius: 18,
    thumbnailV2: { ...pictures.line(), top: 176, right: 28 },
    data: { portfolioInfo: info },
  });

export const olderPortfolioCard = ({ card, pictures }: FeedContext, info: PortfolioInfo): FeedCard =>
  card('C22', 'older-portfolio', {
    ...PORTFOLIO,
    backgroundColor: 'BG6',
    footer: { backgroundColorEnum: 'BG7' },
    thumbnailV2: pictures.disc('graph', 56, true),
    data: { portfolioInfo: info },
  });

/** For each stage of this year's return: the words on the picture, the tag, the next step, and the button. */
const OF_THE_RETURN = {
  open: [
    ['File your', 'return'],
    `AY ${season.shortAssessmentYear}`,
    'Begin, or go on where you left off.',
    'File now',
  ],
  refused: [['Your return', 'was refused'], 'Refused', 'Correct your details, then file again.', 'Correct it'],
  filed: [['Your return', 'is filed'], 'Filed', 'It counts once it is verified.', 'Verify now'],
  verified: [['Your return', 'is filed'], 'Filed and verified', 'See how far the tax office is.', 'Open'],
} as const;

export const fileReturnCard = ({ card, pictures, person, world }: FeedContext): FeedCard => {
  const taxReturn = person && returnsOf(person, world).get(season.financialYear);
  const filing = taxReturn?.filings.at(-1);
  const unfiled = taxReturn?.hasFailed ? 'refused' : 'open';
  const stage = filing ? (filing.verifiedAt ? 'verified' : 'filed') : unfiled;
  const [words, tag, next, button] = OF_THE_RETURN[stage];
  const drawing = stage === 'refused' ? 'details-differ' : 'return-filed';
  return card('C12', 'file-return', {
    name: words.join(' '),
    backgroundColor: 'BG27',
    footer: { backgroundColorEnum: 'BG3' },
    image: pictures.washPair(330, 148, { drawing, words: [...words], top: 48 }),
    tag: text(tag, 'Text3'),
    description: text(next, 'Text2'),
    cta: cta('TAX_FILING', button, 'ContrastText', 'BG28'),
  });
};

type Door = readonly [icon: IconName, title: string, target: CtaTarget, deeplink?: string];

const DOORS: readonly Door[] = [
  ['icon-folder-open', 'Bring funds', 'IMPORT_FUNDS'],
  // The profile leads to the help pages, which no card can open.
  ['lifebuoy', 'Get help', 'DEEPLINK', '/profile'],
];

export function doorTiles({ card, pictures, person, world, market }: FeedContext): FeedCard[] {
  const sips = person ? bookOf(person, world).sips : [];
  const hasRegular = sips.some(({ fundId }) => market.fund(fundId)?.mode === 'REGULAR');
  const toSips: Door = hasRegular
    ? ['calender', 'Regular SIPs', 'REGULAR_SIPS']
    : ['calender', 'My SIPs', 'DEEPLINK', '/sips'];
  return [toSips, ...DOORS].map(([icon, title, target, deeplink]) =>
    card('C23', `door-${title}`, {
      backgroundColorEnum: 'BG9',
      title: text(title),
      thumbnailV2: pictures.icon(icon, 32),
      cta: cta(target),
      data: { deeplink },
    }),
  );
}
