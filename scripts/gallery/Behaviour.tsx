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

/** A query whose state is set by the buttons. */
function SimulatedQuery() {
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

/** Each press changes the button's label, and every second press replaces the button, to test double taps. */
function Questions({ onAnswer }: { onAnswer: (answer: string) => void }) {
  const [place, setPlace] = useState(0);
  const label = `Answer ${place + 1}`;
  const answer = () => {
    onAnswer(label);
    setPlace(place + 1);
  };
  return <Button key={Math.floor(place / 2)} label={label} onPress={answer} />;
}

/** Controls whose callbacks are logged, for the journeys that test gestures. */
export function Behaviour() {
  const { logCall, list } = useCalls();
  const [open, setOpen] = useState(false);
  const [day, setDay] = useState(4);
  const [isOn, setOn] = useState(false);
  return (
    <>
      {list}
      <Button label="Open the sheet" onPress={() => setOpen(true)} />
      <BottomSheet
        onClose={(reason) => {
          logCall('sheet')(reason);
          setOpen(false);
        }}
        open={open}
      >
        <View style={{ padding: 16 }}>
          <Button label="Done" onPress={() => setOpen(false)} />
        </View>
      </BottomSheet>
      <CheckBox label="Compare" onValueChange={logCall('box')} />
      <CheckBox
        disabledMessage="Cannot compare more than 3 funds"
        label="A fourth fund"
        onValueChange={logCall('fourth')}
      />
      <Switch
        accessibilityLabel="Compare with category"
        onValueChange={(value) => {
          logCall('switch')(value);
          setOn(value);
        }}
        value={isOn}
      />
      <DateInput label="Date of Birth " onSelected={logCall('date')} onValidate={logCall('typed')} />
      <Otp autoFocus={false} onFilled={logCall('code')} />
      <Picker data={['PAN', 'AADHAR']} onValueChange={logCall('proof')} title="Proof" />
      <IncrDecr accessibilityLabel="sons" onChange={logCall('sons')} />
      <WheelPicker
        accessibilityLabel="Day"
        data={DAYS}
        onIndexChanged={(index) => {
          logCall('day')(index);
          setDay(index);
        }}
        selectedIndex={day}
      />
      <SearchBar hint="Search bank" onQueryChange={logCall('query')} />
      <Input holds="text" label="Name" />
      <Tooltip content={<TextView>What it means</TextView>}>
        <TextView>Why?</TextView>
      </Tooltip>
      <SimulatedQuery />
      <Questions onAnswer={logCall('answer')} />
    </>
  );
}
