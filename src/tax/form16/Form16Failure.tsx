import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { BRANCH_FORM16_UPLOADED } from '@/names/constants';
import { TextType } from '@/names/textTypes';
import { attribution } from '@/platform/attribution';
import { Button, Card, Icon, TextView } from '@/ui/kit';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { DIMENS } from '@/ui/theme/dimens';
import { type Form16ParseResult, failureOf } from './form16Answer';
import { recordUpload } from './UploadSheets';

interface Form16FailureProps {
  result: Form16ParseResult;
  onStartOver: (label: string) => void;
  onVerifyPan: (label: string) => void;
  onManualEntry: () => void;
  /** Receives its position on the page, which scrolls there past the earlier documents. */
  onPosition: (y: number) => void;
}

const styles = StyleSheet.create({
  page: { gap: DIMENS.margin, paddingTop: DIMENS.largePadding },
  message: { alignItems: 'center', gap: DIMENS.mediumMargin },
  centred: { textAlign: 'center' },
  button: { margin: 0 },
});

const OtherPan = ({ onStartOver, onVerifyPan }: Pick<Form16FailureProps, 'onStartOver' | 'onVerifyPan'>) => (
  <>
    <View>
      <Button label="Verify PAN" onPress={() => onVerifyPan('VerifyPAN')} style={styles.button} />
      <Button
        label="Upload another form-16"
        mode="text"
        onPress={() => onStartOver('UploadAnotherForm16')}
        style={styles.button}
      />
    </View>
    <TextView type={TextType.Body}>
      {'- If you dont have your form-16, you can manually enter the details  '}
      <TextView
        accessibilityRole="link"
        color={Color.Primary}
        onPress={() => onVerifyPan('here')}
        type={TextType.Action}
      >
        here
      </TextView>
    </TextView>
    <TextView color={Color.Text2} type={TextType.Body}>
      - Note: You can efile for only one PAN on Vontra, make sure you upload the form-16 for the correct PAN
    </TextView>
  </>
);

/** Why the newest document could not be used, and what to do instead. */
export function Form16Failure({ result, onManualEntry, onPosition, ...actions }: Form16FailureProps) {
  const { name, title, text, isOtherPan } = failureOf(result);
  useEffect(() => {
    recordUpload('Form16ParseFailure', {
      failMessage: result.failMessage,
      parseFailureReason: name,
      isTANParsed: Boolean(result.pdfParsedValues?.tan),
    });
    attribution.logCustomEvent(BRANCH_FORM16_UPLOADED);
  }, [result]);
  return (
    <View onLayout={({ nativeEvent }) => onPosition(nativeEvent.layout.y)} style={styles.page}>
      <LiveRegion style={styles.message}>
        <Icon name="warning" size={40} type="warning" />
        <TextView accessibilityRole="header" style={styles.centred} type={TextType.Headline4}>
          {title}
        </TextView>
        <TextView color={Color.Text2} style={styles.centred} type={TextType.Body}>
          {text}
        </TextView>
      </LiveRegion>
      {isOtherPan ? (
        <OtherPan {...actions} />
      ) : (
        <>
          <Button label="Try Again" onPress={() => actions.onStartOver('TryAgain')} style={styles.button} />
          <TextView color={Color.Text3} numberOfLines={1} style={styles.centred} type={TextType.Body}>
            --------------------Or--------------------
          </TextView>
          <Card
            icon="write"
            onPress={onManualEntry}
            subTitle="A well guided flow for individuals without form-16"
            title="Fill your details manually"
            type="navigation"
          />
        </>
      )}
    </View>
  );
}
