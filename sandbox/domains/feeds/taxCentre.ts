import { type ComposeFeed, cta, row, section, text } from './record';

/** The Tax Center tab. */
export const taxCentre: ComposeFeed = (_context, card) => [
  section('Your tax return', [
    row([card('C5', 'file', { title: text('File your return'), cta: cta('TAX_FILING', 'File now') })]),
  ]),
];
