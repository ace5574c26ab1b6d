import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Color, type ColorToken } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

// Pictures that look like cards of the app, with made-up entries.

const styles = StyleSheet.create({
  leaf: { width: 272, borderWidth: 1, borderRadius: DIMENS.radius8, padding: DIMENS.padding },
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: DIMENS.paddingMedium },
  badge: { width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  name: { flex: 1, marginLeft: DIMENS.paddingMedium },
  total: { borderTopWidth: 1, borderBottomWidth: 1, height: 4, marginTop: DIMENS.smallMargin },
  boxes: { flexDirection: 'row', gap: 2, marginTop: DIMENS.smallMargin },
  box: { width: 22, height: 26, borderWidth: 1, borderRadius: 2, alignItems: 'center', justifyContent: 'center' },
});

function Leaf({ children }: { children: ReactNode }) {
  const theme = useTheme();
  return (
    <View style={[styles.leaf, { backgroundColor: theme[Color.BG3], borderColor: theme[Color.Border1] }]}>
      {children}
    </View>
  );
}

interface EntryProps {
  icon: string;
  color: ColorToken;
  name: string;
  value: string;
  valueColor?: ColorToken;
  isFirst?: boolean;
}

function Entry({ icon, color, name, value, valueColor = Color.Text1, isFirst = false }: EntryProps) {
  const theme = useTheme();
  return (
    <View style={[styles.row, !isFirst && { borderTopWidth: 1, borderColor: theme[Color.Border1] }]}>
      <View style={[styles.badge, { backgroundColor: theme[Color.BG2] }]}>
        <Icon color={color} name={icon} size={18} />
      </View>
      <TextView color={Color.Text2} style={styles.name} type={TextType.Subtitle2}>
        {name}
      </TextView>
      <TextView color={valueColor} type={TextType.Action}>
        {value}
      </TextView>
    </View>
  );
}

/** How long to hold each kind of fund. It shows no returns, because the first page of the app must not promise any. */
export function FundsPicture() {
  return (
    <Leaf>
      <Entry color={Color.BG55} icon="graph" isFirst name="Large companies" value="5 years +" />
      <Entry color={Color.BG38} icon="document-calculator-outline" name="Tax saver" value="3 years" />
      <Entry color={Color.BG56} icon="badge-safety" name="Short-term debt" value="1 year" />
    </Leaf>
  );
}

const COURSE = 'M0 58 C 22 54 30 60 48 48 S 80 50 98 38 S 130 44 150 28 S 190 26 206 14 S 230 10 240 4';

export function PassbookPicture() {
  const theme = useTheme();
  const line = { borderColor: theme[Color.Border2] };
  return (
    <Leaf>
      <TextView color={Color.Text3} type={TextType.Body3}>
        Current value
      </TextView>
      <TextView type={TextType.Headline1}>₹ 2,48,360</TextView>
      <View style={{ marginVertical: DIMENS.margin }}>
        <Svg height={64} viewBox="0 0 240 64" width={240}>
          <Path d={COURSE} fill="none" stroke={theme[Color.Success]} strokeLinecap="round" strokeWidth={2} />
        </Svg>
      </View>
      <View style={{ flexDirection: 'row' }}>
        <TextView color={Color.Text2} style={{ flex: 1 }} type={TextType.Subtitle2}>
          Gain
        </TextView>
        <TextView color={Color.Success} type={TextType.Action}>
          + ₹ 38,360
        </TextView>
      </View>
      <View style={[styles.total, line]} />
    </Leaf>
  );
}

/** A text in the boxes of a form, one letter in each, in blue ink. */
function Boxes({ text }: { text: string }) {
  const theme = useTheme();
  return (
    <View style={styles.boxes}>
      {[...text].map((letter, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a box is its position
        <View key={place} style={[styles.box, { borderColor: theme[Color.Border2] }]}>
          <TextView color={Color.Primary} type={TextType.Action}>
            {letter}
          </TextView>
        </View>
      ))}
    </View>
  );
}

export function ReturnPicture() {
  return (
    <Leaf>
      <TextView color={Color.Text3} type={TextType.Body3}>
        Name
      </TextView>
      <Boxes text="ASHA MENON" />
      <Entry color={Color.Success} icon="checkmark-circle-filled" isFirst name="Salary" value="₹ 9,60,000" />
      <Entry color={Color.Success} icon="checkmark-circle-filled" name="Deductions" value="₹ 1,50,000" />
      <Entry
        color={Color.Success}
        icon="checkmark-circle-filled"
        name="Refund"
        value="₹ 12,480"
        valueColor={Color.Success}
      />
    </Leaf>
  );
}
