import { NavigationContainer } from '@react-navigation/native';
import { AppRegistry, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Color } from '@/names/colors';
import { watchKeyboard } from '@/platform/keyboard';
import { fixClickTargets } from '@/platform/presses';
import { createSwitchNavigator } from '@/shell/SwitchNavigator';
import { ToastHost } from '@/ui/kit/ToastHost';
import { ThemeContext, themeOf } from '@/ui/theme/ThemeContext';
import { Amounts } from './Amounts';
import { Answers } from './Answers';
import { Bars } from './Bars';
import { Behaviour } from './Behaviour';
import { Buttons } from './Buttons';
import { Cards } from './Cards';
import { Charts } from './Charts';
import { Choices } from './Choices';
import { Failures } from './Failures';
import { Fields } from './Fields';
import { Forms } from './Forms';
import { Funds } from './Funds';
import { Items } from './Items';
import { KeptFiles } from './KeptFiles';
import { Logos } from './Logos';
import { OpenDate } from './OpenDate';
import { OpenMenu } from './OpenMenu';
import { OpenPicker } from './OpenPicker';
import { OpenQuestion } from './OpenQuestion';
import { OpenTooltip } from './OpenTooltip';
import { OtpEntry } from './OtpEntry';
import { Paging } from './Paging';
import { Pictures } from './Pictures';
import type { PageName } from './pageNames';
import { Results } from './Results';
import { Rows } from './Rows';
import { Selectors } from './Selectors';
import { Sheet } from './Sheet';
import { SpecialFields } from './SpecialFields';
import { States } from './States';
import { Steps } from './Steps';
import { Views } from './Views';
import { WebPage } from './WebPage';

const PAGES: Record<PageName | 'behaviour' | 'webPage', () => React.JSX.Element> = {
  behaviour: Behaviour,
  amounts: Amounts,
  buttons: Buttons,
  fields: Fields,
  specialFields: SpecialFields,
  forms: Forms,
  keptFiles: KeptFiles,
  otpEntry: OtpEntry,
  webPage: WebPage,
  choices: Choices,
  selectors: Selectors,
  cards: Cards,
  bars: Bars,
  sheet: Sheet,
  picker: OpenPicker,
  charts: Charts,
  funds: Funds,
  items: Items,
  logos: Logos,
  pictures: Pictures,
  failures: Failures,
  states: States,
  views: Views,
  tooltip: OpenTooltip,
  menu: OpenMenu,
  paging: Paging,
  answers: Answers,
  question: OpenQuestion,
  steps: Steps,
  rows: Rows,
  results: Results,
  date: OpenDate,
};

const parameters = new URLSearchParams(location.search);
const theme = themeOf(parameters.get('theme') === 'dark' ? 'dark' : 'light');
const Page = PAGES[(parameters.get('page') ?? 'buttons') as PageName];

/** Some components need to be on a screen. */
const Screens = createSwitchNavigator();

function Gallery() {
  return (
    <SafeAreaProvider>
      <ThemeContext.Provider value={theme}>
        <View nativeID="drawn" style={{ backgroundColor: theme[Color.BG], padding: 16, gap: 12, minHeight: '100%' }}>
          <NavigationContainer documentTitle={{ enabled: false }}>
            <Screens.Navigator>
              <Screens.Screen component={Page} name="MAIN_ROUTE" />
            </Screens.Navigator>
          </NavigationContainer>
        </View>

        <ToastHost />
      </ThemeContext.Provider>
    </SafeAreaProvider>
  );
}

watchKeyboard();
fixClickTargets();
AppRegistry.registerComponent('gallery', () => Gallery);
AppRegistry.runApplication('gallery', { rootTag: document.getElementById('root') });
