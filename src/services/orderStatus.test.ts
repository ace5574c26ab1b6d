import { expect, it } from 'vitest';
import * as s from './orderStatus';

it.each([
  ['pending KYC holds an order up', s.getOrderStatusLabel('PROCESSING', true), 'KYC Pending'],
  ['but not a cancelled one', s.getOrderStatusLabel('CANCELLED', true), 'Cancelled'],
  ['an order that is paid but not processed yet', s.getOrderStatusLabel('PROCESSING'), 'Processing'],
  ['a scheduled order is done once it is processed', s.getOrderStatusLabel('PROCESSING', false, true), 'Processed'],
  ['other statuses of a scheduled order stay', s.getOrderStatusLabel('CREATED', false, true), 'Processing'],
  ['an unknown status is shown as it is', s.getOrderStatusLabel('ON_ITS_WAY'), 'ON_ITS_WAY'],
  ['a status named like an object member is unknown', s.getOrderStatusLabel('constructor'), 'constructor'],
  ['a new SIP', s.getOrderType('SIP_MF_ORDER_ITEM', true), 'New SIP'],
  ['a later instalment', s.getOrderType('PRIME_SIP_MF_ORDER_ITEM', false), 'SIP+'],
  ['an unknown kind', s.getOrderType('GIFT', true), ''],
  ['the icon warns of a pending KYC', s.getStatusIcon('SUCCESS', true, 'PROCESSING'), 'warning'],
  ['the icon of a cancelled order does not', s.getStatusIcon('SUCCESS', true, 'CANCELLED'), 'checkmark-circle-filled'],
  ['no icon for an unknown state', s.getStatusIcon('LOST'), ''],
  ['an unknown state is shown as being processed', s.getStatusType('SCHEDULED'), 'PROCESSING'],
  ['colours of an unknown state', s.getStatusIconColor('LOST'), ['Text1', 'Border1']],
  ['background of an unknown state', s.getStatusSecondaryColor(undefined), 'Primary'],
  ['a step of an import', s.getImportStatusIcon('STILL_NOT_STARTED'), 'status-pending'],
  ['a processed import is drawn plainly', s.getImportStatusIconColor('SUCCESSFULLY_PROCESSED'), ['Text1', 'Border1']],
])('%s', (_, shown, expected) => {
  expect(shown).toEqual(expected);
});
