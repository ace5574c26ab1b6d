/** What the user can choose to be better. The chosen texts are sent to the server as tags. */
export const improvementOptions = [
  'Guidance',
  'Payment',
  'ITR filing',
  'Dashboard',
  'Fund selection',
  'Other',
] as const;

interface StarText {
  header: string;
  subHeader: string;
  actionText?: string;
}

const SUGGEST = 'We promise to serve you better. Suggest the improvement areas.';
const HAPPY: StarText = {
  header: 'We are awesome together!',
  subHeader: 'Nothing more gratifying than a happy customer.',
  actionText: 'Show us more love and rate us on playstore.',
};

/** For one to five stars. The sixth replaces the fifth if the user can share the app. */
export const bottomSheetStarTexts: readonly StarText[] = [
  { header: 'I’m mad at VONTRA app!', subHeader: SUGGEST },
  { header: 'This relationship needs work.', subHeader: SUGGEST },
  {
    header: 'Things are just okay.',
    subHeader: 'We strive to serve the best experience. Suggest the improvement areas.',
  },
  HAPPY,
  HAPPY,
  { ...HAPPY, actionText: 'Show us more love and share your story with friends.' },
];

/** By the number of stars, from none to five. */
export const giveFeedbackStarTexts: readonly StarText[] = [
  { header: 'Your feedback matters a lot', subHeader: 'How can we improve?' },
  ...bottomSheetStarTexts.slice(0, 5),
];

/** With so many stars or more, the user counts as happy. */
export const HIGH_RATING = 4;
