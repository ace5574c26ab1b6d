import { CheckBox, Chip, RadioButton } from '@/ui/kit';
import { IncrDecr } from '@/ui/kit/IncrDecr';
import { WheelPicker } from '@/ui/kit/WheelPicker';
import { PreferenceItem } from '@/ui/widgets/PreferenceItem';
import { Exhibit } from './Exhibit';

const DAYS = Array.from({ length: 28 }, (_, day) => String(day + 1).padStart(2, '0'));

export const Choices = () => (
  <>
    <Exhibit is="Chip" row>
      <Chip isSelected label="3Y" />
      <Chip label="5Y" />
      <Chip isSelected isSmall label="+ 500" />
      <Chip isSmall label="+ 1,000" />
    </Exhibit>
    <Exhibit is="CheckBox, also of type 2">
      <CheckBox label="I have read the terms" value />
      <CheckBox label="I have read the terms" />
      <CheckBox label="Compare this fund, whose name is so long that it needs a second line" type={2} underlineLabel />
    </Exhibit>
    <Exhibit is="RadioButton">
      <RadioButton label="Below 5 lakhs" value />
      <RadioButton disabled label="5 to 10 lakhs" />
    </Exhibit>
    <Exhibit is="IncrDecr" row>
      <IncrDecr onChange={() => undefined} />
      <IncrDecr onChange={() => undefined} value={100} />
    </Exhibit>
    <Exhibit is="WheelPicker">
      <WheelPicker accessibilityLabel="Day" data={DAYS} selectedIndex={4} style={{ alignSelf: 'center' }} />
    </Exhibit>
    <Exhibit is="PreferenceItem">
      <PreferenceItem iconLeft="bank" largePadding tag="Pending" title="Bank and mandate" />
      <PreferenceItem bold chevron={false} subtitle="1.0.0 (1)" title="Version" />
      <PreferenceItem iconRight="lock" isSubPreference title="Change password" />
    </Exhibit>
  </>
);
