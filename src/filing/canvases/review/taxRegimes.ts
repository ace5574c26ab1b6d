/*
 * Builds the canvas that sets the figures of the selected tax regime beside those of the other one
 * and lets the user change over. A table of labels and field names drives the rows, which read the
 * same field from both summaries. Moving the switch in the header saves nothing; it opens a sheet
 * that asks for confirmation, and its Switch button runs the mutation and then refreshes the
 * canvas. Until then the regime of the return stays as it was, so cancelling or leaving the sheet
 * has to set the switch back.
 */
import {
  call,
  goBackIcon,
  makeAToast,
  on,
  refreshCanvas,
  saveFailedToast,
  setData,
  toggleVisibility,
  trackAnalyticEvent,
} from '@/filing/blocks/actions';
import { filedNote, ItrDeadlineBanner, nodeText, text } from '@/filing/blocks/cards';
import { any, equal, not, notEqual } from '@/filing/blocks/conditions';
import { entityIndex, fiscalYear, nullConstant } from '@/filing/blocks/constants';
import { mandatorySheet } from '@/filing/blocks/sheets';
import { Canvases, names } from '@/filing/names';
import { EVENT_BOTTOM_SHEET_STATE_CHANGE, EVENT_BUTTON_CLICKED } from '@/names/events';
import type { Canvas, Component, Condition, TextComponent } from '@/workflow/types';
import { regime } from './nodes';

/**
 * The two summaries are read with the same field names, so a field listed in SECTIONS must exist
 * under both this path and the next.
 */
const selected = `${regime}.selectedRegimeSummary`;
const other = `${regime}.otherRegimeSummary`;
/**
 * Name of the switch as a component, whereas SWITCH_VALUE is the store key of its position.
 * SetRegimeSwitchState receives both.
 */
const SWITCH = 'regimeSimpleSwitch';
const SWITCH_VALUE = 'rgm.switch.default.value';
/**
 * Store key that carries the new regime type from the Switch button to the mutation, which takes
 * it as its first argument.
 */
const REGIME_TYPE = 'regimeType';
/**
 * Ties the switch, which opens the sheet, to the buttons and results that close it.
 */
const SHEET = 'switch-confirm-bottom-sheet';
const SHEET_HEADER = 'Regime Switch Bottom Sheet';

/**
 * The field is appended to the path of each summary, so ['TDS', 'totalTdsPaid'] reads totalTdsPaid
 * from both. Without a weight the line is drawn light and muted.
 */
type Line = readonly [label: string, field: string, weight?: 'bold'];

/** From the gross salary down to the refund, in sections. */
const SECTIONS: readonly (readonly Line[])[] = [
  [
    ['Gross Salary', 'totalGrossSalary', 'bold'],
    ['Deduction section 16', 'standardDeduction'],
    ['Professional Tax', 'taxOnEmployment'],
    ['Exemption section 10', 'totalExemptionSection10'],
    ['Net Salary', 'netGrossSalary', 'bold'],
  ],
  [['House Property', 'netHousePropertyIncome', 'bold']],
  [
    ['Capital Gain', 'capGainTotal', 'bold'],
    ['Long Term (10%)', 'longTermTen'],
    ['Long Term (20%)', 'longTermTwenty'],
    ['Short Term', 'shortTermSlab'],
    ['Short Term (15%)', 'shortTermSpecial'],
  ],
  [['Business and Profession', 'netBusinessProfessionIncome', 'bold']],
  [
    ['Other Sources', 'netOtherIncome', 'bold'],
    ['Dividend from Company', 'totalDiDomestic'],
    ['Dividend from Mutual Funds', 'totalDiMutual'],
  ],
  [['Brought forward loss', 'bfSetOff', 'bold']],
  [['Gross total income', 'grossTotal', 'bold']],
  [['Deductions section 80', 'totalDeduction', 'bold']],
  [['Net taxable income', 'totalTaxable', 'bold']],
  [
    ['Income tax (Normal)', 'normalRateTax'],
    ['Income tax (10%)', 'taxAt10Perc'],
    ['Income tax (15%)', 'taxAt15Perc'],
    ['Income tax (20%)', 'taxAt20Perc'],
    ['Health & Edu Cess', 'healthEducationCess'],
    ['Tax Due', 'taxPayable', 'bold'],
  ],
  [
    ['Interest & Fees', 'interest', 'bold'],
    ['234B', 'interest234B'],
    ['234C', 'interest234C'],
  ],
  [
    ['Tax Paid', 'taxPaid', 'bold'],
    ['TDS', 'totalTdsPaid'],
    ['Advance Tax', 'totalAdvanceTaxPaid'],
    ['Self Assessment Tax', 'totalSelfAssessmentTaxPaid'],
  ],
  [
    ['Tax Payable', 'taxDue', 'bold'],
    ['Refund', 'refund', 'bold'],
    ['Exempt Income', 'exempt'],
  ],
];

/**
 * Lays out the header, the rows and the savings alike, which keeps their columns in line. Three
 * texts get the widths 4, 3 and 3, so the label takes four tenths of the space left after the
 * gaps. The style of a text is spread first, so its own flex or alignment would be overridden
 * here.
 */
const columns = (...texts: TextComponent[]): Component => ({
  componentType: 'View',
  style: { flexDirection: 'row', gap: 8, paddingVertical: 6 },
  components: texts.map((each, place) => ({
    ...each,
    style: { ...each.style, flex: place === 0 ? 4 : 3, textAlign: place === 0 ? 'left' : 'right' },
  })),
});

/**
 * Draws one label with its two amounts. An amount in either regime is enough to show the row; it
 * disappears when both are null.
 */
const row = ([label, field, weight]: Line): Component => {
  // One look for the label and both amounts, so that a line is bold or muted as a whole.
  const look = weight ? ({ textType: 'subtitle' } as const) : ({ textType: 'lightSubtitle', color: 'muted' } as const);
  // The look is spread over the finished text because nodeText is given the text type alone, and
  // the muted colour would otherwise be missing from the amounts. A single line keeps long amounts
  // from breaking the row.
  const value = (of: string) => ({
    ...nodeText(`${of}.${field}`, look.textType, { attributes: { formatRupee: true, numberOfLines: 1 } }),
    ...look,
  });
  // The order of the amounts must match the header, where the selected regime comes before the
  // other.
  return {
    ...columns({ ...text(label), ...look }, value(selected), value(other)),
    condition: [
      any(notEqual(`${selected}.${field}`, nullConstant.name), notEqual(`${other}.${field}`, nullConstant.name)),
    ],
  };
};

/** Hidden together with its last row, so that no separator stays alone. */
const section = (lines: readonly Line[], place: number): Component => ({
  componentType: 'View',
  condition: [
    any(
      ...lines.flatMap(([, field]): Condition[] => [
        notEqual(`${selected}.${field}`, nullConstant.name),
        notEqual(`${other}.${field}`, nullConstant.name),
      ]),
    ),
  ],
  style: { borderBottomWidth: 1, borderColor: 'Border1', paddingBottom: 8, gap: 0 },
  components: [...(place === 0 ? [text('Salary income', 'action')] : []), ...lines.map(row)],
});

/** Sets the switch to the regime of the return, and labels it. */
const setSwitch = call(
  'SetRegimeSwitchState',
  SWITCH_VALUE,
  SWITCH,
  `${regime}.selectedRegimeType`,
  `${regime}.recommendedRegimeType`,
  `${regime}.otherRegimeType`,
);

/**
 * The action tells the moments apart: 'open' from the switch, 'close_negative' from Cancel and
 * 'close_positive' from Switch.
 */
const sheetChange = (action: string) =>
  trackAnalyticEvent({ eventName: EVENT_BOTTOM_SHEET_STATE_CHANGE, action, label: SHEET_HEADER });

/**
 * Its position is set from the return on Render, since the stored value alone need not match the
 * regime of the return. A change by the user merely opens the question.
 */
const regimeSwitch: Component = {
  componentType: 'SimpleSwitch',
  name: SWITCH,
  node: SWITCH_VALUE,
  isNotGraphType: true,
  trackingData: { extraInfo: { label: 'Regime Switch Toggle' } },
  actions: [...on('Render', setSwitch), ...on('Change', toggleVisibility(SHEET, true), sheetChange('open'))],
};

/**
 * True when the return already has the recommended regime. It decides the wording of the question
 * and the column of the savings.
 */
const isRecommended = equal(`${regime}.recommendedRegimeType`, `${regime}.selectedRegimeType`);
/**
 * One amount read in two ways. With a taxSaved of 5,000 the sheet says that the user will save
 * 5,000 if the other regime is recommended, and will lose 5,000 if the present one is.
 */
const difference = nodeText(`${regime}.taxSaved`, 'subtitle', { attributes: { formatRupee: true } });

/**
 * Asks before the regime is changed. Switch first writes the other regime type to REGIME_TYPE,
 * because the mutation reads its argument from there; in the reverse order it would send an older
 * value. Success and failure both close the sheet and refresh, but only success brings the message
 * that the regime was switched. The tracking events stand outside onResult and onError, so
 * 'close_positive' records the press and not the outcome. Cancel resets the switch itself, and the
 * leave action covers the other ways out.
 */
const question: Component = mandatorySheet({
  name: SHEET,
  label: SHEET_HEADER,
  heading: 'Switch to the MACRO?',
  macros: [{ name: 'MACRO', dataKey: `${regime}.otherRegimeDescription` }],
  // Open until the server has answered. The user can close it earlier.
  isWait: true,
  leave: [setSwitch],
  content: [
    text('', 'lightSubtitle', {
      condition: [not(isRecommended)],
      subTexts: [
        text('You will save '),
        difference,
        text(' more with RECOMMENDED_REGIME.', undefined, {
          macros: [{ name: 'RECOMMENDED_REGIME', dataKey: `${regime}.recommendedRegimeDescription` }],
        }),
      ],
    }),
    text('', 'lightSubtitle', {
      condition: [isRecommended],
      subTexts: [
        text('You will lose '),
        difference,
        text(' saved with SELECTED_REGIME.', undefined, {
          macros: [{ name: 'SELECTED_REGIME', dataKey: `${regime}.selectedRegimeDescription` }],
        }),
      ],
    }),
  ],
  footer: [
    {
      componentType: 'View',
      style: { flexDirection: 'row', gap: 12 },
      components: [
        {
          componentType: 'Button',
          label: 'Cancel',
          buttonType: 'secondary',
          attributes: { trackPress: false },
          style: { flex: 1 },
          actions: [
            setSwitch,
            toggleVisibility(SHEET, false),
            trackAnalyticEvent({
              eventName: EVENT_BUTTON_CLICKED,
              label: 'Cancel Switch Regime',
              header: SHEET_HEADER,
            }),
            sheetChange('close_negative'),
          ],
        },
        {
          componentType: 'Button',
          name: names.stickySave,
          label: 'Switch',
          attributes: { trackPress: false },
          style: { flex: 1 },
          actions: [
            setData(REGIME_TYPE, `${regime}.otherRegimeType`),
            {
              actionType: 'RunMutation',
              mutations: {
                name: 'updateRegime',
                returnValue: 'selectedRegimeType',
                arguments: [[REGIME_TYPE], [entityIndex.name], [fiscalYear.name]],
                keptIn: { record: regime, child: 'selectedRegimeType', argument: REGIME_TYPE },
              },
              onResult: [
                makeAToast('You have successfully switched your Regime'),
                toggleVisibility(SHEET, false),
                refreshCanvas,
              ],
              // The answer may have got lost, so the return is read again to show which regime it has.
              onError: [saveFailedToast, toggleVisibility(SHEET, false), refreshCanvas],
            },
            trackAnalyticEvent({ eventName: EVENT_BUTTON_CLICKED, label: 'Switch Regime', header: SHEET_HEADER }),
            sheetChange('close_positive'),
          ],
        },
      ],
    },
  ],
});

/**
 * Column title with the description of a regime. The titles come from the data, so they change
 * places after a switch, when the canvas is refreshed.
 */
const heading = (field: string) => nodeText(`${regime}.${field}`, 'subtitle');

/** The saved tax, in the column of the cheaper regime. */
const savings = (isBelowSelected: boolean): Component => {
  // Green, unlike the same amount in the question, because here it is shown as a gain already tied
  // to a column.
  const saved = nodeText(`${regime}.taxSaved`, 'subtitle', { color: 'success', attributes: { formatRupee: true } });
  // The first place is the column of the selected regime and the second that of the other. The
  // empty text holds the unused column open, so that the amount doesn't slide to the left.
  const [first, second] = isBelowSelected ? [saved, text('')] : [text(''), saved];
  // The canvas includes both variants, and their opposite conditions let one through. If the
  // selected regime is recommended, savings(true) shows the amount below it; otherwise
  // savings(false) shows it below the other regime.
  return {
    ...columns(text('Total Savings', 'subtitle'), first, second),
    condition: [isBelowSelected ? isRecommended : not(isRecommended)],
  };
};

/** Compares the tax under both regimes, and lets the user switch. */
export const taxRegimeCompare: Canvas = {
  componentType: 'Canvas',
  name: Canvases.taxRegimeCompare,
  minSupportedVersion: 17,
  followsScreens: true,
  header: {
    componentType: 'SimpleHeader',
    name: 'header',
    title: 'Your Tax Regime',
    left: [goBackIcon],
    right: [regimeSwitch],
    subHeader: {
      componentType: 'View',
      style: { backgroundColor: 'BG2', paddingHorizontal: 16 },
      components: [
        columns(
          text('Particulars', 'subtitle'),
          heading('selectedRegimeDescription'),
          heading('otherRegimeDescription'),
        ),
      ],
    },
  },
  context: { dataNodes: [`${regime}.otherRegimeType`] },
  components: [
    filedNote,
    ...SECTIONS.map(section),
    ItrDeadlineBanner(),
    {
      componentType: 'View',
      isfooter: true,
      components: [savings(true), savings(false)],
    },
    question,
  ],
};
