import { type DrawingName, drawingXml } from '../src/ui/illustrations/drawingXml';
import { icons } from '../src/ui/theme/icons.generated';
import { getThemeConfig, type ThemeName } from '../src/ui/theme/themeConfig';

// The explanation of auto-pay: its texts, and its pictures in both themes.

const THEMES = ['light', 'dark'] as const;
const ICONS = ['calendar-blank', 'lock', 'pause', 'bank', 'status-success-tick'] as const;
type IconName = (typeof ICONS)[number];

const xml = (width: number, height: number, inside: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${inside}</svg>`;

function icon(name: IconName, theme: ThemeName, isTile: boolean): string {
  const colors = getThemeConfig(theme);
  const path = `<path d="${icons[name]}" fill="${colors.Icon}"/>`;
  if (!isTile) return xml(24, 24, path);
  const ground = `<rect width="68" height="68" rx="8" fill="${colors.BG27}"/>`;
  return xml(68, 68, `${ground}<g transform="translate(18 18) scale(1.333)">${path}</g>`);
}

/** A drawing across the width of the page. */
function banner(name: DrawingName, theme: ThemeName): string {
  const colors = getThemeConfig(theme);
  const drawn = drawingXml(name, colors).replace('<svg', '<svg x="99" y="24" width="180" height="135"');
  return xml(378, 203, `<rect width="378" height="203" rx="12" fill="${colors.BG2}"/>${drawn}`);
}

/** Pictures by file name. */
export const AUTO_PAY_PICTURES: Readonly<Record<string, () => string>> = Object.fromEntries(
  THEMES.flatMap((theme) => [
    [`auto-pay-${theme}.svg`, () => banner('mandate-set-up', theme)],
    ...ICONS.flatMap((name) => [
      [`auto-pay-${name}-${theme}.svg`, () => icon(name, theme, false)],
      [`auto-pay-step-${name}-${theme}.svg`, () => icon(name, theme, true)],
    ]),
  ]),
);

const NOTHING = { image: null, title: null, description: null, marginBottom: 16 };
/** Without a size, the app takes the usual one of the row's type. */
const picture = (name: string, width: number | null = null, height: number | null = null) => ({
  width,
  height,
  light: { url: `/images/${name}-light.svg` },
  dark: { url: `/images/${name}-dark.svg` },
});
const title = (text: string) => ({ ...NOTHING, type: 'TITLE', title: { text } });
const benefit = (name: IconName, text: string) => ({
  ...NOTHING,
  type: 'ICON_DESCRIPTION',
  image: picture(`auto-pay-${name}`),
  description: { text },
});
const step = (name: IconName, text: string) => ({
  ...benefit(name, text),
  type: 'AUTO_PAY_INSTRUCTION',
  image: picture(`auto-pay-step-${name}`),
});
const question = (text: string, answer: string) => ({
  ...title(text),
  type: 'FAQ',
  description: { text: answer },
});

export const AUTO_PAY_INSTRUCTIONS = {
  autoPayInfos: [
    { ...NOTHING, type: 'IMAGE_FULL_SCREEN_WIDTH', image: picture('auto-pay', 1378, 740) },
    benefit('calendar-blank', 'Your SIPs are paid on time, every month, without an OTP.'),
    benefit('lock', 'The limit is yours: no SIP can take more than you allow.'),
    benefit('pause', 'Pause or cancel at any time from this app.'),
    title('Setup Auto-Pay in just 3 steps'),
    step('bank', 'Choose a verified bank account and the monthly limit'),
    step('lock', 'Sign in to your bank with net banking or debit card'),
    step('status-success-tick', 'Confirm. The bank approves it within a day'),
    question(
      'Will money leave my account now?',
      'No. The bank checks the account with ₹ 1 at most; SIPs are debited only on their dates.',
    ),
    question('Can I change the limit later?', 'Yes. Cancel your mandate, then set up a new one.'),
    { ...NOTHING, type: 'IMAGE_CENTER', image: picture('auto-pay', 148, 80) },
  ],
  selectBankAccountDescription:
    'SIPs and orders up to this amount are paid by themselves. Anything above asks you first.',
};
