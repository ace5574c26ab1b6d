import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_TOGGLE_CLICKED } from '@/names/events';
import { NfoState } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { getDateAndAbbreviatedMonthStr } from '@/services/dates';
import { Icon, Switch, TextView } from '@/ui/kit';
import { useFootBar } from '@/ui/kit/footBars';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { useFund } from './FundContext';

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 74,
    borderTopWidth: DIMENS.borderWidth,
    paddingHorizontal: DIMENS.margin,
    gap: DIMENS.margin,
  },
  text: { flex: 1 },
});

/** Replaces the invest bar while a new fund offer is not open for investment. */
export function AlertBar() {
  const theme = useTheme();
  const { id, name, nfoDetails } = useFund();
  const foot = useFootBar();
  const [isOn, setOn] = useState(false);
  const { nfoState, openDate, reopenDate } = nfoDetails ?? {};
  const opening = openDate && `Investment starts on ${getDateAndAbbreviatedMonthStr(openDate)}`;
  const reopening = reopenDate && 'Once the fund is open for investment';
  const when = nfoState === NfoState.UPCOMING ? opening : nfoState === NfoState.CLOSED ? reopening : undefined;

  const change = (value: boolean) => {
    const extraInfo = { label: 'Notify Me', value: value ? 1 : 0, productId: id, fundName: name, nfoStatus: nfoState };
    recordEvent({ eventName: EVENT_TOGGLE_CLICKED, extraInfo });
    setOn(value);
  };
  return (
    <View ref={foot} style={[styles.bar, { borderColor: theme[Color.Border1], backgroundColor: theme[Color.BG] }]}>
      <Icon name="bell" size={24} />
      <View style={styles.text}>
        <TextView type={TextType.Action}>Notify Me</TextView>
        {when ? (
          <TextView color={Color.Text3} type={TextType.SuperSmall}>
            {when}
          </TextView>
        ) : null}
      </View>
      <Switch
        accessibilityLabel="Notify Me"
        onValueChange={change}
        style={isOn && { backgroundColor: theme[Color.Success] }}
        value={isOn}
      />
    </View>
  );
}
