import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_SCREEN_DETAILS } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { Drawing } from '@/ui/illustrations/Drawing';
import { Button, Header, TextView } from '@/ui/kit';
import { useFootBar } from '@/ui/kit/footBars';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { DIMENS } from '@/ui/theme/dimens';
import { NeedHelp } from '@/ui/widgets/NeedHelp';
import { Page } from '@/ui/widgets/Page';

interface Props {
  title: string;
  message: string;
  onTryAgainClick: () => void;
  onEmailUsClicked: () => void;
  onBackPress: () => void;
}

const styles = StyleSheet.create({
  message: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: DIMENS.mediumMargin,
    padding: DIMENS.padding,
  },
  text: { textAlign: 'center' },
  foot: { padding: DIMENS.padding, gap: DIMENS.mediumMargin },
  button: { margin: 0 },
});

/** Shown instead of the form after the KYC agency has refused the details. */
export function PanErrorPage({ title, message, onTryAgainClick, onEmailUsClicked, onBackPress }: Props) {
  const foot = useFootBar();
  useEffect(() => {
    const extraInfo = { category: 'PAN Verification Error', label: title, message };
    recordEvent({ eventName: EVENT_SCREEN_DETAILS, extraInfo });
  }, []);
  return (
    <Page>
      <Header elevated={false} onBackPress={onBackPress} showBackbutton title="Error" />
      <LiveRegion style={styles.message}>
        <Drawing name="details-differ" width={128} />
        <TextView accessibilityRole="header" style={styles.text} type={TextType.Headline4}>
          {title}
        </TextView>
        <TextView color={Color.Text2} style={styles.text} type={TextType.Body}>
          {message}
        </TextView>
      </LiveRegion>
      <View ref={foot} style={styles.foot}>
        <Button label="Try Again" onPress={onTryAgainClick} style={styles.button} />
        <NeedHelp onPress={onEmailUsClicked} />
      </View>
    </Page>
  );
}
