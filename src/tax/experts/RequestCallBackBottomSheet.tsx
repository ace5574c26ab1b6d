import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetUserDetailsQuery } from '@/api/documents/account.generated';
import { useForm } from '@/app/forms/useForm';
import { EVENT_BUTTON_CLICKED, EVENT_ICON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { countLettersAndDigits } from '@/services/typedText';
import { checkEmailValidity } from '@/services/validators';
import { BottomSheet, Button, Icon, Input, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

interface RequestCallBackBottomSheetProps {
  isOpen: boolean;
  isSending: boolean;
  onClose: () => void;
  /** Call `isUnchanged` after the response: it tells whether the form still contains what was sent. */
  onRequestCall: (emailId: string, phoneNo: string, isUnchanged: () => boolean) => void;
}

const HEADER = { header: 'RequestCallBackBottomSheet' };
const MIN_PHONE_LENGTH = 10;

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, gap: DIMENS.margin },
  head: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  button: { margin: 0 },
});

/** A form to request a call, prefilled with the user's phone number and e-mail address. */
export function RequestCallBackBottomSheet(props: RequestCallBackBottomSheetProps) {
  const { isOpen, isSending, onClose, onRequestCall } = props;
  const { data } = useGetUserDetailsQuery({ fetchPolicy: 'cache-and-network' });
  const form = useForm({ phone: '', email: '' });
  const { phone, email } = form.values;
  const { fields, isValid } = form.check({
    phone: (number) => countLettersAndDigits(number) < MIN_PHONE_LENGTH,
    email: (address) => !checkEmailValidity(address),
  });
  const typed = useRef(form.values);
  typed.current = form.values;
  const request = () =>
    onRequestCall(email, phone, () => typed.current.phone === phone && typed.current.email === email);
  const details = data?.userDetails?.entity?.userPersonalDetails;
  useEffect(() => {
    if (details) form.fill({ phone: details.phone, email: details.email });
  }, [details]);

  const close = () => {
    recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Close Bottomsheet', ...HEADER } });
    onClose();
  };
  return (
    <BottomSheet
      closeOnDragDown={false}
      onClose={onClose}
      open={isOpen}
      trackingData={{ extraInfo: { label: 'RequestCallBackBottomSheet' } }}
    >
      <View style={styles.sheet}>
        <View style={styles.head}>
          <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline4}>
            Submit your Details
          </TextView>
          <Touchable accessibilityLabel="Close" hitSlop={12} onPress={close}>
            <Icon name="close" />
          </Touchable>
        </View>
        <Input
          {...fields.phone}
          autoFocus
          holds="anyPhone"
          label="Phone number"
          maxLength={15}
          placeholder="Enter your Phone Number"
          showPlaceholder
          trackingData={{ extraInfo: HEADER }}
        />
        <Input
          {...fields.email}
          holds="address"
          keyboardType="email-address"
          label="Email ID"
          placeholder="Enter your email ID"
          returnKeyType="next"
          showPlaceholder
          trackingData={{ extraInfo: HEADER }}
        />
        <Button
          disabled={!isValid}
          isBusy={isSending}
          label="Request a callback"
          onPress={request}
          style={styles.button}
          trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo: HEADER }}
        />
      </View>
    </BottomSheet>
  );
}
