import type { FeedCard } from '@/home/feed/types';
import type { CtaTarget } from '@/names/ctaTargets';
import type { PendingActions } from '@/names/schemaEnums';
import { midnight } from '../../days';
import { marketOf } from '../../funds/market';
import { bookOf } from '../../investing/books';
import { figuresOf, holdingsOf } from '../../investing/holdings';
import type { Person } from '../../people';
import { primaryAccount } from '../../person/bankAccounts';
import { importedLedgerOf } from '../../person/imports';
import { pendingActions } from '../../person/pendingActions';
import { profileOf } from '../../person/profile';
import type { World } from '../../world';
import { cta, type NewCard, text } from './record';

const readable = new Intl.DateTimeFormat('en-IN', { day: '2-digit', month: 'short', year: 'numeric' });

/** What somebody's funds are worth; nothing for whoever holds none. */
export function portfolioInfo(person: Person, world: World) {
  const market = marketOf(world);
  const ledgers = [bookOf(person, world).ledger, importedLedgerOf(person, world)];
  const holdings = ledgers.flatMap((ledger) => holdingsOf(ledger, market));
  if (holdings.length === 0) return null;
  const { currentAmount, investedAmount, returnPercentage } = figuresOf(market, holdings);
  return {
    currentValue: {
      amount: currentAmount,
      colorEnum: 'Text1',
      changePercent: returnPercentage,
      changePercentColorEnum: { positive: 'Success', negative: 'Error' },
    },
    investedValue: { amount: investedAmount, colorEnum: 'Text1' },
    datePrefix: 'as on',
    date: readable.format(midnight(market.today())),
    dateColorEnum: 'Text3',
  };
}

interface Step {
  target: CtaTarget;
  title: string;
  why: string;
  button: string;
}

const STEPS: Partial<Record<PendingActions, Step>> = {
  KYC: {
    target: 'KYC_PENDING',
    title: 'Complete your KYC',
    why: 'Your units are allotted once it is approved.',
    button: 'Continue KYC',
  },
  KYC_ADDITIONAL_INFO_PENDING: {
    target: 'KYC_ADDITIONAL_INFO',
    title: 'Some KYC details are missing',
    why: 'Two questions about you and your family.',
    button: 'Add details',
  },
  MANDATE_DIRECT: {
    target: 'MANDATE_PENDING',
    title: 'Let your SIP pay itself',
    why: 'Set up a mandate, and no instalment is missed.',
    button: 'Set up mandate',
  },
  PENNY_DROP_NOT_DONE: {
    target: 'BANK_VERIFICATION_PENDING',
    title: 'Confirm your bank account',
    why: 'Two minutes. Needed before you can redeem.',
    button: 'Confirm now',
  },
  PENNY_DROP_PENDING: {
    target: 'BANK_VERIFICATION_PENDING',
    title: 'Confirm your bank account',
    why: 'Two minutes. Needed before you can redeem.',
    button: 'Confirm now',
  },
};

const ABOUT_YOU: Step = {
  target: 'PROFILE_DETAILS_PENDING',
  title: 'Tell us who invests',
  why: 'Your name, PAN and birthday, as the law asks.',
  button: 'Begin',
};
const YOUR_BANK: Step = {
  target: 'BANK_PENDING',
  title: 'Add your bank account',
  why: 'Payments come from it, and your money returns to it.',
  button: 'Add account',
};
const YOUR_NOMINEE: Step = {
  target: 'NOMINEE_PENDING',
  title: 'Add a nominee',
  why: 'So that your family gets what is theirs.',
  button: 'Add nominee',
};

/** What somebody has to do next, the most urgent first: in the order in which the account is set up. */
export function openSteps(person: Person, world: World): Step[] {
  const { personal } = profileOf(person, world);
  if (!personal.pan || !personal.dateOfBirth) return [ABOUT_YOU];
  if (!primaryAccount(person, world)) return [YOUR_BANK];
  const steps = pendingActions(person, world).flatMap((action) => STEPS[action] ?? []);
  return personal.nomineeOpted === null ? [YOUR_NOMINEE, ...steps] : steps;
}

const MOST_VIEWS_A_MONTH = 3;

export const stepCard = (card: NewCard, { target, title, why, button }: Step, type: 'C13' | 'C13v2'): FeedCard =>
  card(type, target, {
    backgroundColorEnum: 'BG9',
    title: text(title),
    description: text(why, 'Text3'),
    cta: cta(target, button),
    data: { maxTimesToShow: MOST_VIEWS_A_MONTH },
  });
