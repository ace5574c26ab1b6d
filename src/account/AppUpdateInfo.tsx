import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import inAppUpdate from '@/images/inAppUpdate.png';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Button, Icon, TextView } from '@/ui/kit';
import { useFootBar } from '@/ui/kit/footBars';
import { ScrollView } from '@/ui/kit/ScrollView';
import { useRemainingInsets } from '@/ui/kit/safeArea';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ImageView } from '@/ui/widgets/ImageView';
import { Page } from '@/ui/widgets/Page';

export interface AppUpdateInfoParams {
  title?: string;
  description?: string;
  /** What is new. */
  info?: string[];
  /** Hides "Not now". */
  mandatory?: boolean;
  updatePress: () => void;
  cancelPress?: () => void;
}

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  picture: { position: 'absolute', alignSelf: 'center' },
  texts: { flex: 1, alignItems: 'center', gap: DIMENS.margin, padding: DIMENS.padding },
  title: { textAlign: 'center' },
  tag: { borderRadius: DIMENS.radius4, paddingHorizontal: 6, paddingVertical: DIMENS.tinyPadding },
  news: { maxWidth: '80%', gap: DIMENS.marginMedium, marginTop: DIMENS.mediumMargin },
  row: { flexDirection: 'row', gap: DIMENS.mediumMargin },
  point: { flexShrink: 1 },
  buttons: { padding: DIMENS.mediumPadding },
});

/** The picture on a background that is light in both themes and extends behind the status bar. */
function Head() {
  const theme = useTheme();
  const { top } = useRemainingInsets();
  const { width } = useWindowDimensions();
  const height = width * 0.55 + top;
  return (
    <View>
      <AppStatusBar color={Color.BG27} />
      <Svg aria-hidden height={height} preserveAspectRatio="none" viewBox="0 0 100 100" width={width}>
        <Path d="M0 0H100V78Q50 122 0 78Z" fill={theme[Color.BG27]} />
      </Svg>
      <ImageView
        source={inAppUpdate}
        style={[styles.picture, { top: DIMENS.margin + top, width: width / 2, height: width * 0.375 }]}
      />
    </View>
  );
}

/** Announces a new version of the app. The caller decides what the two buttons do. */
export default function AppUpdateInfo() {
  const theme = useTheme();
  const navigation = useNavigation();
  const foot = useFootBar();
  const { title, description, info = [], mandatory, updatePress, cancelPress } = useParams<'APP_UPDATE_INFO'>();
  const leaveWith = (action?: () => void) => () => {
    navigation.goBack();
    action?.();
  };
  return (
    <Page forceInset={{ top: 'never' }}>
      <ScrollView contentContainerStyle={styles.page}>
        <Ground is="light">
          <Head />
        </Ground>
        <View style={styles.texts}>
          <TextView style={styles.title} type={TextType.Headline2}>
            {title || 'Introducing new feature'}
          </TextView>
          <View style={[styles.tag, { backgroundColor: theme[Color.SuccessBG] }]}>
            <TextView color={Color.Success} style={styles.title} type={TextType.Tag}>
              {description || 'Update app to start using new feature'}
            </TextView>
          </View>
          <View style={styles.news}>
            {info.map((point) => (
              <View key={point} style={styles.row}>
                <Icon name="checkmark" size={18} type="highlight" />
                <TextView style={styles.point} type={TextType.Subtitle1}>
                  {point}
                </TextView>
              </View>
            ))}
          </View>
        </View>
        <View ref={foot} style={styles.buttons}>
          <Button label="Update" onPress={leaveWith(updatePress)} />
          {mandatory ? null : <Button label="Not now" mode="text" onPress={leaveWith(cancelPress)} />}
        </View>
      </ScrollView>
    </Page>
  );
}
