import { useState } from 'react';
import { Animated, View } from 'react-native';
import { Button, Divider, Icon, TextView, Touchable } from '@/ui/kit';
import { CaptionedValue } from '@/ui/widgets/CaptionedValue';
import { CopyTextView } from '@/ui/widgets/CopyTextView';
import { DatePicker } from '@/ui/widgets/DatePicker';
import { KeyValuePairItem } from '@/ui/widgets/KeyValuePairItem';
import { MarkedLine } from '@/ui/widgets/MarkedLine';
import { StarRow } from '@/ui/widgets/StarRow';
import { SwipeRow } from '@/ui/widgets/SwipeRow';
import { Exhibit } from './Exhibit';
import { useCalls } from './useCalls';

const FUNDS = ['Aravalli Large Cap Fund', 'Teesta Flexi Cap Fund', 'Kaveri Short Duration Fund'];

export function Rows() {
  const { logCall, list } = useCalls();
  const [date, setDate] = useState('2024-02-29');
  const [stars, setStars] = useState(3);
  return (
    <>
      <Exhibit is="SwipeRow: the first shows at once that it slides, the last one does not">
        {FUNDS.map((fund, index) => (
          <SwipeRow
            behind={(travel) => (
              <Animated.View
                style={{ transform: [{ scale: travel.interpolate({ inputRange: [0, 120], outputRange: [0.5, 1] }) }] }}
              >
                <Touchable accessibilityLabel={`Remove ${fund}`} onPress={() => logCall('removed')(index)}>
                  <Icon name="delete" size={32} type="error" />
                </Touchable>
              </Animated.View>
            )}
            disabled={index === 2}
            hint={index === 0}
            key={fund}
            onClose={() => logCall('closes')(index)}
            onOpen={() => logCall('opened')(index)}
          >
            <Touchable onPress={() => logCall('pressed')(index)} style={{ height: 64, justifyContent: 'center' }}>
              <TextView>{fund}</TextView>
            </Touchable>
            <Divider />
          </SwipeRow>
        ))}
      </Exhibit>
      <Exhibit is="DatePicker, which `DatePickerSheet` shows in a sheet">
        <DatePicker
          date={date}
          max="2025-07-15"
          min="1950-01-01"
          onChange={(next) => {
            logCall('date')(next);
            setDate(next);
          }}
        />
      </Exhibit>
      <Exhibit is="CaptionedValue: in words, as a piece of its own">
        <CaptionedValue caption="SIP Amount" value="₹ 5,000" />
        <CaptionedValue caption="Morningstar Rating" value={<StarRow size={16} stars={4} />} />
      </Exhibit>
      <Exhibit is="MarkedLine: a dot, a letter">
        <MarkedLine text="The file size should be within 2 MB, whatever it is that the bank has sent you" />
        <MarkedLine mark="a." text="Detailed statement" />
      </Exhibit>
      <Exhibit is="KeyValuePairItem: plain, with a reason behind its name, in red">
        <KeyValuePairItem keyText="IFSC Code" value="NMTR0000482" />
        <KeyValuePairItem keyText="Lock-in units" showTooltip toolTipContent="Three years each" value="750.000" />
        <KeyValuePairItem keyText="Name, as the bank has it on its books" value="Tarini Vaidya" valueColor="Red3" />
      </Exhibit>
      <Exhibit is="CopyTextView: an address, one that is too long">
        <CopyTextView text="import@vontra.example" />
        <CopyTextView text="statements.of.every.registrar@import.vontra.example" />
      </Exhibit>
      <Exhibit is="StarRow: given, to be given">
        <View style={{ gap: 12 }}>
          <StarRow stars={4} />
          <StarRow onRate={setStars} size={32} stars={stars} />
        </View>
      </Exhibit>
      <Button label="After them" mode="text" />
      {list}
    </>
  );
}
