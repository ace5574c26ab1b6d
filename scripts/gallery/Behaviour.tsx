import { useState } from 'react';
import { View } from 'react-native';
import { BottomSheet, Button, CheckBox, Input, Picker, SearchBar, Switch, TextView } from '@/ui/kit';
import { DateInput } from '@/ui/kit/DateInput';
import { IncrDecr } from '@/ui/kit/IncrDecr';
import { Otp } from '@/ui/kit/Otp';
import { WheelPicker } from '@/ui/kit/WheelPicker';
import { type Query, QueryView } from '@/ui/widgets/QueryView';
import { Tooltip } from '@/ui/widgets/Tooltip';
import { useCalls } from './useCalls';

const DAYS = Array.from({ length: 28 }, (_, day) => String(day + 1).padStart(2, '0'));

type Answer = Pick<Query<string>, 'data' | 'loading' | 'failed'>;
const ANSWERS: Record<string, Answer> = {
  'Answer it': { data: 'An answer', loading: false },
  'Ask for a newer one': { data: 'An answer', loading: true },
  'Lose the newer one': { data: 'An answer', loading: false, failed: true },
  'Lose it': { loading: false, failed: true },
};

/** A query that goes as its buttons say. */
function AskedQuery() {
  const [answer, setAnswer] = useState<Answer>({ loading: true });
  return (
    <>
      {Object.entries(ANSWERS).map(([label, next]) => (
        <Button key={label} label={label} onPress={() => setAnswer(next)} small />
      ))}
      <QueryView
        query={{ ...answer, refetch: () => setAnswer({ loading: true }) }}
        waiting={<TextView>Nothing yet</TextView>}
      >
        {(text) => <TextView>{text}</TextView>}
      </QueryView>
    </>
  );
}

/** Each press brings up the next answer in the place of the last one, in turn on the same button and on another. */
function Questions({ onAnswer }: { onAnswer: (answer: string) => void }) {
  const [place, setPlace] = useState(0);
  const label = `Answer ${place + 1}`;
  const answer = () => {
    onAnswer(label);
    setPlace(place + 1);
  };
  return <Button key={Math.floor(place / 2)} label={label} onPress={answer} />;
}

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
      <Input holds="text" label="Name" />
      <Tooltip content={<TextView>What it means</TextView>}>
        <TextView>Why?</TextView>
      </Tooltip>
      <AskedQuery />
      <Questions onAnswer={told('answer')} />
    </>
  );
}
