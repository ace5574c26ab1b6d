import { exemptionSection } from '@/filing/blocks/exemption';
import { fieldsOf } from '@/filing/blocks/fields';
import type { AutoSavingForm } from '@/filing/blocks/saves';
import type { Component, Key } from '@/workflow/types';

const bought = 'dateOfAcquisitionOfAsset';
const cost = 'costOfNewAsset';
const deposited = 'amountDepositedInCgaScheme';

const fieldsByNode = {
  exemptionUs54: [bought, cost, deposited],
  exemptionUs54EC: [bought, cost],
  exemptionUs54F: [bought, cost, deposited],
};
type ExemptionNode = keyof typeof fieldsByNode;

const rowsOfHouse: [string, string, 'formatDate' | 'formatRupee'][] = [
  ['Purchase date', bought, 'formatDate'],
  ['Cost', cost, 'formatRupee'],
  ['Amount deposited in CG', deposited, 'formatRupee'],
];

/** Exemption for gains on shares and other assets: investing in a house. */
export function exemption54F(record: Key, form: AutoSavingForm): Component[] {
  const node = 'exemptionUs54F';
  const { amount, date } = fieldsOf(`${record}.${node}`);
  return exemptionSection({
    section: '54F',
    label: '54f',
    record,
    node,
    form,
    rows: rowsOfHouse,
    inputs: [
      date(bought, 'Date of purchase / construction of new asset'),
      amount(cost, 'Cost of new residential house purchased during the year'),
      amount(deposited, 'Amount deposited in CG account scheme before due date'),
    ],
  });
}

/** Exemptions for gains on land or a house: investing in another house, by one of two sections, or in bonds. */
export function exemptionsOfProperty(record: Key, form: AutoSavingForm): Component[] {
  const house = (section: string, node: ExemptionNode, other: ExemptionNode) => {
    const { amount, date } = fieldsOf(`${record}.${node}`);
    return exemptionSection({
      section,
      record,
      node,
      form,
      rows: rowsOfHouse,
      excludedBy: [other, fieldsByNode[other]],
      inputs: [
        amount(cost, 'Cost of new residential house property purchased during the year'),
        date(bought, 'Date of purchase / construction of new asset'),
        amount(deposited, 'Amount Deposited under Capital Gains Account Scheme before due date'),
      ],
    });
  };
  const bonds = fieldsOf(`${record}.exemptionUs54EC`);
  return [
    ...house('54', 'exemptionUs54', 'exemptionUs54F'),
    ...exemptionSection({
      section: '54EC',
      record,
      node: 'exemptionUs54EC',
      form,
      rows: [
        ['Invest date', bought, 'formatDate'],
        ['Amount', cost, 'formatRupee'],
      ],
      inputs: [
        bonds.amount(cost, 'Amount invested in specified/notified bonds'),
        bonds.date(bought, 'Date of investment'),
      ],
    }),
    ...house('54F', 'exemptionUs54F', 'exemptionUs54'),
  ];
}
