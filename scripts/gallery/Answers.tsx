import { useState } from 'react';
import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { SummaryRow, TextView } from '@/ui/kit';
import { Accordion } from '@/ui/widgets/Accordion';
import { ExpandableList } from '@/ui/widgets/ExpandableList';
import { PillRow } from '@/ui/widgets/PillRow';
import { RadioRow, RadioRows } from '@/ui/widgets/RadioRow';
import { Selector03 } from '@/ui/widgets/Selector03';
import { Slider } from '@/ui/widgets/Slider';
import { Exhibit } from './Exhibit';
import { useCalls } from './useCalls';

const YEARS = ['1Y', '3Y', '5Y', '10Y'];
const VIEWS = ['Overview', 'Returns', 'Other data', 'Risk', 'Portfolio'];
const PROOFS = ['Aadhaar', 'Passport', 'Driving Licence'];
const SECTORS = ['Banks', 'Software', 'Energy', 'Cement', 'Health'];

export function Answers() {
  const { logCall, list } = useCalls();
  const [amount, setAmount] = useState(10_000);
  const [years, setYears] = useState(2);
  const [view, setView] = useState(0);
  const [proof, setProof] = useState('Passport');
  const pills = (labels: readonly string[]) => labels.map((label, index) => ({ label, isSelected: index === years }));
  return (
    <>
      <Exhibit is="Slider">
        <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
          <TextView color={Color.Text2} type={TextType.Body}>
            Every month
          </TextView>
          <TextView type={TextType.Headline4}>{`₹ ${amount.toLocaleString('en-IN')}`}</TextView>
        </View>
        <Slider
          accessibilityLabel="Every month"
          max={25_000}
          min={500}
          onChange={(value) => {
            logCall('amount')(value);
            setAmount(value);
          }}
          step={500}
          value={amount}
        />
      </Exhibit>
      <Exhibit is="Slider, with a marked value">
        <Slider accessibilityLabel="Expected return rate" max={50} permanentValue={12} value={17} />
        <Slider accessibilityLabel="At its least" max={50} permanentValue={12} value={0} />
      </Exhibit>
      <Exhibit is="PillRow: centred, sharing the width, scrolling">
        <View style={{ gap: 12 }}>
          <PillRow onPress={setYears} pills={pills(['Monthly SIP', 'Lumpsum'])} />
          <PillRow layout="share" onPress={setYears} pills={pills(YEARS)} />
          <PillRow layout="scroll" onPress={setYears} pills={pills(VIEWS)} style={{ marginHorizontal: -16 }} />
        </View>
      </Exhibit>
      <Exhibit is="Selector03">
        <Selector03 block items={['Purchase', 'Redemption']} onSelect={setView} selecteIndex={view} />
      </Exhibit>
      <Exhibit is="RadioRow">
        <RadioRows>
          {PROOFS.map((label) => (
            <RadioRow
              disabled={label === 'Driving Licence'}
              isChosen={label === proof}
              key={label}
              label={label}
              onPress={() => setProof(label)}
            />
          ))}
        </RadioRows>
      </Exhibit>
      <Exhibit is="Accordion">
        <Accordion
          headViews={<TextView type={TextType.Tag}>8 sectors</TextView>}
          onToggle={logCall('section')}
          open
          title="Holdings and sectors"
        >
          <ExpandableList
            items={SECTORS}
            keyOf={(sector) => sector}
            renderItem={(sector) => <SummaryRow title={sector} value="8.53%" />}
          />
        </Accordion>
        <Accordion title="Fund manager and AMC">
          <TextView>Ishita Raghunathan</TextView>
        </Accordion>
      </Exhibit>
      {list}
    </>
  );
}
