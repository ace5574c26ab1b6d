import { Box } from './widgets/Box';
import type { ColorPalette } from './widgets/Draw';
import { Selection } from './widgets/DropDown';
import { SimpleHeader, TabbedHeader } from './widgets/Headers';
import { ListTable } from './widgets/ListTable';
import { Options } from './widgets/Options';
import { Picture, Sign, Waiting } from './widgets/Pictures';
import { PushButton } from './widgets/PushButton';
import { Sections } from './widgets/Sections';
import { Alert, Sheet } from './widgets/Sheets';
import { SimpleCard } from './widgets/SimpleCard';
import { TextField } from './widgets/TextField';
import { Code, Flip, Tick } from './widgets/Toggles';
import { ScrollingWords, Words } from './widgets/Words';

/** The widget that draws each type of component. */
export const colorPalette: ColorPalette = {
  SimpleHeader,
  TabbedHeader,
  View: Box,
  SimpleCard,
  Text: Words,
  ScrollableText: ScrollingWords,
  Field: TextField,
  Picker: Selection,
  CheckBox: Tick,
  SimpleSwitch: Flip,
  Otp: Code,
  Button: PushButton,
  Icon: Sign,
  Image: Picture,
  Loader: Waiting,
  BottomSheet: Sheet,
  ConfirmAlert: Alert,
  Accordion: Sections,
  Table: ListTable,
  Menu: Options,
};
