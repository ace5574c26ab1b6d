import { useState } from 'react';
import { View } from 'react-native';
import {
  BottomSheet,
  Button,
  CheckBox,
  DateInput,
  IncrDecr,
  Input,
  Otp,
  Picker,
  SearchBar,
  Switch,
  TextView,
  WheelPicker,
} from '@/ui/kit';
import { Tooltip } from '@/ui/widgets/Tooltip';
import { useCalls } from './useCalls';

const DAYS = Array.from({ length: 28 }, (_, day) => String(day + 1).padStart(2, '0'));

/** Controls in the hands of a caller that writes down what it is told, one line for each call. */
export function Behaviour() {
  const { told, list } = useCalls();
  const [open, setOpen] = useState(false);
  const [day, setDay] = useState(4);
  const [isOn, setOn] = useState(false);
  return (
    <>
      {list}
      <Button label="Open the sheet" onPress={() => setOpen(true)} />
      <BottomSheet
        onClose={(reason) => {
          told('sheet')(reason);
          setOpen(false);
        }}
        open={open}
      >
        <View style={{ padding: 16 }}>
          <Button label="Done" onPress={() => setOpen(false)} />
        </View>
      </BottomSheet>
      <CheckBox label="Compare" onValueChange={told('box')} />
      <CheckBox
        disabledMessage="Cannot compare more than 3 funds"
        label="A fourth fund"
        onValueChange={told('fourth')}
      />
      <Switch
        accessibilityLabel="Compare with category"
        onValueChange={(value) => {
          told('switch')(value);
          setOn(value);
        }}
        value={isOn}
      />
      <DateInput label="Date of Birth " onSelected={told('date')} onValidate={told('typed')} />
      <Otp autoFocus={false} onFilled={told('code')} />
      <Picker data={['PAN', 'AADHAR']} onValueChange={told('proof')} title="Proof" />
      <IncrDecr accessibilityLabel="sons" onChange={told('sons')} />
      <WheelPicker
        data={DAYS}
        onIndexChanged={(index) => {
          told('day')(index);
          setDay(index);
        }}
        selectedIndex={day}
      />
      <SearchBar hint="Search bank" onQueryChange={told('query')} />
      <Input label="Name" />
      <Tooltip content={<TextView>What it means</TextView>}>
        <TextView>Why?</TextView>
      </Tooltip>
    </>
  );
}
