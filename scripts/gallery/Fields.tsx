import { Icon, Input, Picker } from '@/ui/kit';
import { Otp } from '@/ui/kit/Otp';
import { Exhibit } from './Exhibit';

export const Fields = () => (
  <>
    <Exhibit is="Input">
      <Input holds="text" label="Father's name" note="As on the PAN card" value="Prakash Verma" />
    </Exhibit>
    <Exhibit is="Input with focus and error">
      <Input
        autoFocus
        error="Perquisites cannot be more than the gross salary."
        highlightOnError
        holds="text"
        label="Perquisites"
        value="₹ 1,20,00,000"
      />
    </Exhibit>
    <Exhibit is="Input with placeholder, description and views">
      <Input
        description="We send no letters."
        holds="text"
        label="Address"
        leftView={<Icon name="home" size={20} />}
        placeholder="House, street"
        rightView={<Icon name="close" size={20} />}
        showPlaceholder
      />
    </Exhibit>
    <Exhibit is="Input of several lines">
      <Input holds="text" label="Feedback" minHeight={110} multiline value={'First line\nSecond line'} />
    </Exhibit>
    <Exhibit is="Picker">
      <Picker data={['PAN', 'AADHAR']} selectedValue={1} title="Proof" />
      <Picker data={['PAN', 'AADHAR']} error="Choose a proof" prompt="Choose" title="Proof" />
    </Exhibit>
    <Exhibit is="Otp">
      <Otp autoFocus={false} otp="407" showFieldCursors />
    </Exhibit>
    <Exhibit is="Otp on dark screens">
      <Otp autoFocus={false} otp="407123" type={2} />
    </Exhibit>
  </>
);
