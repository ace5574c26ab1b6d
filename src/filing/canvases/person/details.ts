import { navigate, tabChange, trackScreen, when } from '@/filing/blocks/actions';
import { stickyButton, text } from '@/filing/blocks/cards';
import { all, equal, not, notEqual } from '@/filing/blocks/conditions';
import { trueConstant } from '@/filing/blocks/constants';
import { fieldsOf } from '@/filing/blocks/fields';
import { getPersonalTabbedHeader } from '@/filing/blocks/headers';
import { saveRecord, saveWithLoadingSheet } from '@/filing/blocks/saves';
import { loadingBottomSheet } from '@/filing/blocks/sheets';
import { Canvases, type CanvasName, names } from '@/filing/names';
import type { Canvas } from '@/workflow/types';
import { address, isClientValid, permanentErrors, permanentInfo } from './nodes';

const person = fieldsOf(permanentInfo, permanentErrors);
const isClient = equal(isClientValid, trueConstant.name);
const addressTab = 1;

/** First tab of the personal details: as on the PAN card. */
export const permanentForm: Canvas = {
  componentType: 'Canvas',
  name: Canvases.permanent,
  header: getPersonalTabbedHeader(Canvases.permanent),
  components: [
    person.text('firstName', 'First Name *', { errorKey: 'firstName' }),
    person.text('middleName', 'Middle Name', { errorKey: 'middleName' }),
    person.text('lastName', 'Last Name *', {
      description: 'Make sure your name is as per your PAN card',
      errorKey: 'lastName',
    }),
    person.choice('gender', 'Gender', {
      pickerType: 'Selector',
      errorKey: null,
      items: [
        ['Male', 'MALE'],
        ['Female', 'FEMALE'],
      ],
    }),
    person.checkedDate('dateOfBirth', 'Date of Birth *', [], { errorKey: 'dateofBirth' }),
    person.text('pan', 'PAN *', { allCaps: true, errorKey: 'pan', condition: [not(isClient)] }),
    // The intermediary knows the user by this PAN, so it can't be edited any more.
    person.text('pan', 'PAN *', { allCaps: true, errorKey: null, condition: [isClient], disabled: true }),
    person.text('fatherName', 'Father Name *', { errorKey: 'fatherName' }),
    stickyButton('NEXT', [
      saveRecord({
        mutation: 'updatePersonalInfo',
        record: permanentInfo,
        nodes: ['firstName', 'middleName', 'lastName', 'gender', 'dateOfBirth', 'pan', 'fatherName'],
        isInList: false,
      }),
      tabChange(addressTab, names.personalTab),
      trackScreen(Canvases.address, Canvases.permanent),
    ]),
  ],
};

const home = fieldsOf(address);
const saving = 'houseAddress.saving';

const openCanvas = (canvas: CanvasName) => [navigate(canvas, true), trackScreen(canvas, Canvases.address)];
const isToRegister = all(not(isClient), notEqual(names.isClientFlowSkipped, trueConstant.name));

/** Second tab of the personal details. Users who are not clients of the intermediary yet go on to the registration. */
export const addressForm: Canvas = {
  componentType: 'Canvas',
  name: Canvases.address,
  header: getPersonalTabbedHeader(Canvases.address),
  components: [
    home.text('flatDoorBlockNumber', 'Flat / Door number *'),
    home.text('roadStreetPostOffice', 'Road / Street'),
    home.text('areaLocality', 'Area  / Locality *'),
    home.pinCode('pinCode', 'PIN Code *', ['townCityDistrict', 'stateInIndia'], { errorKey: 'pinCodeOrZipCode' }),
    home.text('townCityDistrict', 'Town / City *'),
    home.text('stateInIndia', 'State *'),
    home.text('country', 'Country *'),
    text('Contact details', 'heading'),
    home.text('mobile', 'Mobile *', { keyPadType: 'Numeric', holds: 'phone' }),
    home.text('email', 'Email *', { keyPadType: 'Email' }),
    stickyButton(
      'NEXT',
      saveWithLoadingSheet(saving, {
        mutation: 'updateAddress',
        record: address,
        nodes: [
          ...['flatDoorBlockNumber', 'roadStreetPostOffice', 'areaLocality', 'pinCode', 'townCityDistrict'],
          ...['stateInIndia', 'country', 'mobile', 'email'],
        ],
        isInList: false,
        onResult: [
          ...when(isToRegister, ...openCanvas(Canvases.addRegisterClient)),
          ...when(not(isToRegister), ...openCanvas(Canvases.incomeDashboard)),
        ],
      }),
    ),
    loadingBottomSheet(saving),
  ],
};
