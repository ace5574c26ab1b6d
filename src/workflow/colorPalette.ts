import { AccordionWidget } from './widgets/AccordionWidget';
import { ButtonWidget } from './widgets/ButtonWidget';
import type { ColorPalette } from './widgets/Draw';
import { FieldWidget } from './widgets/FieldWidget';
import { SimpleHeaderWidget, TabbedHeaderWidget } from './widgets/HeaderWidgets';
import { IconWidget, ImageWidget, LoaderWidget } from './widgets/ImageWidgets';
import { CheckBoxWidget, OtpWidget, SimpleSwitchWidget } from './widgets/InputWidgets';
import { MenuWidget } from './widgets/MenuWidget';
import { PickerWidget } from './widgets/PickerWidget';
import { BottomSheetWidget, ConfirmAlertWidget } from './widgets/SheetWidgets';
import { SimpleCardWidget } from './widgets/SimpleCardWidget';
import { TableWidget } from './widgets/TableWidget';
import { ScrollableTextWidget, TextWidget } from './widgets/TextWidgets';
import { ViewWidget } from './widgets/ViewWidget';

/** The widget that draws each type of component. */
export const colorPalette: ColorPalette = {
  SimpleHeader: SimpleHeaderWidget,
  TabbedHeader: TabbedHeaderWidget,
  View: ViewWidget,
  SimpleCard: SimpleCardWidget,
  Text: TextWidget,
  ScrollableText: ScrollableTextWidget,
  Field: FieldWidget,
  Picker: PickerWidget,
  CheckBox: CheckBoxWidget,
  SimpleSwitch: SimpleSwitchWidget,
  Otp: OtpWidget,
  Button: ButtonWidget,
  Icon: IconWidget,
  Image: ImageWidget,
  Loader: LoaderWidget,
  BottomSheet: BottomSheetWidget,
  ConfirmAlert: ConfirmAlertWidget,
  Accordion: AccordionWidget,
  Table: TableWidget,
  Menu: MenuWidget,
};
