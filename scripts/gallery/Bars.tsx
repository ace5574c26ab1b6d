import { View } from 'react-native';
import { Color } from '@/names/colors';
import { BottomBar, Button, ButtonBottomBar, SummaryRow } from '@/ui/kit';
import { ButtonDark } from '@/ui/kit/ButtonDark';
import { Ground } from '@/ui/theme/Ground';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Exhibit } from './Exhibit';

const MODES = ['contained', 'outlined', 'text'] as const;

function DarkButtons() {
  const theme = useTheme();
  return (
    <View style={{ backgroundColor: theme[Color.DarkBG] }}>
      {MODES.map((mode) => (
        <ButtonDark key={mode} label={`Sign in, ${mode}`} mode={mode} rightIcon="arrow-forward" />
      ))}
      <ButtonDark disabled label="Sign in, disabled" type="dark" />
    </View>
  );
}

export const Bars = () => (
  <>
    <Exhibit is="BottomBar">
      <BottomBar>
        <Button label="Apply" />
      </BottomBar>
    </Exhibit>
    <Exhibit is="ButtonBottomBar">
      <ButtonBottomBar subTitle="Two funds, both equity, from next month on" title="₹ 5,000 every month for long" />
      <ButtonBottomBar disabled subTitle="Choose a fund" />
    </Exhibit>
    <Exhibit is="SummaryRow">
      <SummaryRow title="Employer" value="Quillmark Asset Management Private Limited" />
      <SummaryRow title="Gross salary" value="₹ 14,25,000" />
    </Exhibit>
    <Exhibit is="ButtonDark">
      <Ground is="night">
        <DarkButtons />
      </Ground>
      <ButtonDark disabled label="Disabled on light ground" />
    </Exhibit>
  </>
);
