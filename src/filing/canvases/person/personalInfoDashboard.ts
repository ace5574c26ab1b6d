import { navigate, tabChange, trackAnalyticEvent, trackScreen } from '@/filing/blocks/actions';
import {
  dataSection,
  filedNote,
  genericCardWithData,
  getStartDataEntryCard,
  ItrDeadlineBanner,
  stickyButton,
  text,
} from '@/filing/blocks/cards';
import { equal, not, notEqual, validationError } from '@/filing/blocks/conditions';
import { addGeneralConstants, nullConstant, trueConstant, zero } from '@/filing/blocks/constants';
import { Canvases, type CanvasName, names, TrackingAction } from '@/filing/names';
import { EVENT_CARD_CLICKED } from '@/names/events';
import type { Canvas, CardComponent, Component, Condition, TextComponent } from '@/workflow/types';
import { mainTabs } from '../paytaxHeader';
import { address, isClientValid, permanentErrors, permanentInfo } from './nodes';

const from = Canvases.personalInfoDashboard;
const prefilledFields = 'user.baseEntity.dastrelClientDetails.prefilledFieldsCount';
const isPrefillDisabled = 'configuration.isEriPrefillDisabled';

const aboutYou = dataSection({
  name: 'permanentCard',
  isEmpty: equal(`${permanentInfo}.isEmpty`, trueConstant.name),
  start: {
    title: 'About You',
    text: 'Please add your permanent details such as PAN, date of birth etc. in this section.',
    label: 'Add your permanent details',
    canvas: Canvases.permanent,
    from,
  },
  filled: [
    genericCardWithData({
      title: 'About You',
      canvas: Canvases.permanent,
      from,
      icon: 'account',
      validationKey: permanentErrors,
      rows: [
        { label: 'PAN Number', node: `${permanentInfo}.pan` },
        { label: 'Name', node: `${permanentInfo}.fullName` },
        { label: 'Date of Birth', node: `${permanentInfo}.dateOfBirth`, date: true },
        { label: "Father's Name", node: `${permanentInfo}.fatherName` },
      ],
    }),
  ],
});

interface StatusCard {
  name: string;
  condition: Condition[];
  icon: CardComponent['icon'];
  title: string;
  subtitle: string | TextComponent;
  canvas: CanvasName;
  label: string;
  errorKey?: string;
}

/** One line with the state of a section. A tap opens the section. */
const statusCard = ({ name, condition, canvas, label, errorKey, ...look }: StatusCard): Component => ({
  componentType: 'View',
  name,
  condition,
  components: [
    {
      componentType: 'SimpleCard',
      attributes: { type: 'navigation' },
      ...look,
      ...(errorKey ? { errorDetails: validationError(errorKey) } : null),
      actions: [
        trackAnalyticEvent({ eventName: EVENT_CARD_CLICKED, action: TrackingAction.Edit, label }),
        trackScreen(canvas, from),
        navigate(canvas, true),
      ],
    },
  ],
});

const addressParts = [
  ['FLAT, ', 'flatDoorBlockNumber'],
  ['ROAD, ', 'roadStreetPostOffice'],
  ['AREA, ', 'areaLocality'],
  ['CITY, ', 'townCityDistrict'],
  ['STATE', 'stateInIndia'],
  ['  -  PINCODE', 'pinCode'],
] as const;

/** "FLAT, ROAD, AREA, CITY, STATE  -  PINCODE", without the parts that are missing. */
const addressLine = text('', 'lightSubtitle', {
  subTexts: addressParts.map(([value, name]) => {
    const dataKey = `${address}.${name}`;
    return text(value, 'lightSubtitle', {
      condition: [notEqual(dataKey, nullConstant.name)],
      macros: [{ name: value.replace(/[^A-Z]/g, ''), dataKey, enumKey: dataKey }],
    });
  }),
});

const hasNoAddress = equal(`${address}.isEmpty`, trueConstant.name);
const emptyAddress: Component = {
  componentType: 'View',
  name: 'addressCardWithoutData',
  condition: [hasNoAddress],
  components: [
    getStartDataEntryCard({
      title: 'Address Details',
      text: 'Please add your address details such as Flat No., City, PIN Code etc. in this section.',
      label: 'Add your address details',
      canvas: Canvases.address,
      from,
    }),
  ],
};

const isClient = equal(isClientValid, trueConstant.name);
const mayPrefill = notEqual(isPrefillDisabled, trueConstant.name);
const prefill = { title: 'Prefill Data', canvas: Canvases.prefillData };

const registration: Component[] = [
  statusCard({
    name: 'eriClientNotRegisterCard',
    condition: [notEqual(isClientValid, trueConstant.name)],
    icon: { componentType: 'Icon', iconName: 'status-warning-error', iconType: 'warning' },
    title: 'Client Registration',
    subtitle: 'Not Registered',
    canvas: Canvases.addRegisterClient,
    label: 'EriClientNotRegisteredCard',
  }),
  statusCard({
    ...prefill,
    name: 'eriPrefillNotAttemptedCard',
    condition: [isClient, equal(prefilledFields, zero.name), mayPrefill],
    icon: { componentType: 'Icon', iconName: 'status-processing', iconType: 'processing' },
    subtitle: 'Not Attempted',
    label: 'EriPrefillNotAttemptedCard',
  }),
  statusCard({
    ...prefill,
    name: 'eriPrefillDoneCard',
    condition: [isClient, { condition: 'Greater', left: prefilledFields, right: zero.name }, mayPrefill],
    icon: { componentType: 'Icon', iconName: 'greenTick', iconType: 'success' },
    subtitle: 'Done!',
    label: 'EriPrefillDoneCard',
  }),
];

/** Dashboard of the personal details. */
export const personalInfoDashboard: Canvas = {
  componentType: 'Canvas',
  name: Canvases.personalInfoDashboard,
  header: Canvases.paytaxHeader,
  context: {
    canvasConstants: addGeneralConstants(from),
  },
  components: [
    filedNote,
    ...aboutYou,
    statusCard({
      name: 'addressCardWithData',
      condition: [not(hasNoAddress)],
      icon: 'map',
      title: 'Address details',
      subtitle: addressLine,
      canvas: Canvases.address,
      label: 'AddressCardWithData',
      errorKey: address,
    }),
    ...registration,
    emptyAddress,
    ItrDeadlineBanner(),
    stickyButton('NEXT', [tabChange(mainTabs.income, names.mainTab), trackScreen(Canvases.incomeDashboard, from)]),
  ],
};
