import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, SearchBar } from '@/ui/kit';
import { DateInput } from '@/ui/kit/DateInput';
import { DebounceInput } from '@/ui/kit/DebounceInput';
import { InputDark } from '@/ui/kit/InputDark';
import { PanCardInput } from '@/ui/kit/PanCardInput';
import { Ground } from '@/ui/theme/Ground';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AutoGrowInput } from '@/ui/widgets/AutoGrowInput';
import { PressField } from '@/ui/widgets/PressField';
import { Chip } from '@/ui/widgets/QuickAddChip';
import { SearchBar02 } from '@/ui/widgets/SearchBar02';
import { Exhibit } from './Exhibit';

function SignIn() {
  const theme = useTheme();
  return (
    <View style={{ backgroundColor: theme[Color.DarkBG], padding: 16, gap: 12 }}>
      <InputDark holds="text" label="E-mail address" value="tarini@loft.example" />
      <InputDark
        error="That password does not match this address."
        holds="exact"
        label="Password"
        rightView={<Icon name="eye" type="normal" />}
        secureTextEntry
        value="secret"
      />
      <InputDark holds="text" placeholder="Mobile number" />
    </View>
  );
}

export const SpecialFields = () => (
  <>
    <Exhibit is="PanCardInput">
      <PanCardInput onFilled={() => undefined} value="MNOPQ5678R" />
      <PanCardInput editable={false} onFilled={() => undefined} value="MNOPQ5678R" />
    </Exhibit>
    <Exhibit is="DateInput">
      <DateInput date="1993-11-04" label="Date of Birth " />
      <DateInput error="You must be 18" label="Date of Birth " placeholder="DD-MM-YYYY" />
    </Exhibit>
    <Exhibit is="PressField">
      <PressField label="Date of Birth" onPress={() => undefined} value="4 November 1993" />
      <PressField
        error="Choose a day"
        label="Date of Birth"
        onPress={() => undefined}
        value="Choose your date of birth"
      />
    </Exhibit>
    <Exhibit is="SearchBar">
      <SearchBar hint="Search bank" />
      <View style={{ height: 8 }} />
      <SearchBar hint="Search bank" query="Neemtree" />
    </Exhibit>
    <Exhibit is="SearchBar02">
      <SearchBar02 hint="Search for funds, AMCs etc." shouldShowFilterIcon />
      <View style={{ height: 8 }} />
      <SearchBar02 border={0} hint="Search for FAQs" query="KYC" />
    </Exhibit>
    <Exhibit is="AutoGrowInput, with quick sums">
      <AutoGrowInput holds="rupees" autoFocus textType={TextType.Headline5} value="5000" />
      <AutoGrowInput holds="rupees" color={Color.Error} placeholder="0.00" textType={TextType.Headline5} />
      <View style={{ flexDirection: 'row', justifyContent: 'center', gap: 12 }}>
        <Chip label="+ 500" />
        <Chip label="+ 1000" />
      </View>
    </Exhibit>
    <Exhibit is="DebounceInput">
      <DebounceInput holds="text" value="5,000" />
    </Exhibit>
    <Exhibit is="InputDark">
      <Ground is="night">
        <SignIn />
      </Ground>
    </Exhibit>
  </>
);
