import { View } from 'react-native';
import { useGetUserDetailsQuery } from '@/api/documents/account.generated';
import { useOnReturn } from '@/api/onReturn';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { IS_MOBILE_VERIFIED } from '@/names/storageKeys';
import { TextType } from '@/names/textTypes';
import { retrieveData } from '@/services/storage';
import { BottomSheet, Button, Divider, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';

interface Props {
  open: boolean;
  /** The caller sets `open` to false here. */
  onClose?: () => void;
}

const line = { height: 1, marginVertical: DIMENS.margin20 };
const button = { margin: 0 };

function Content({ onClose }: Pick<Props, 'onClose'>) {
  const navigation = useNavigation();
  const { data } = useGetUserDetailsQuery({ fetchPolicy: 'cache-and-network' });
  const phoneNo = data?.userDetails?.entity?.userPersonalDetails?.phone;

  const changeNumber = () => {
    onClose?.();
    navigation.navigate(RouteNames.MOBILE_VERIFICATION_ROUTE);
  };
  const verify = () => {
    if (!phoneNo) return changeNumber();
    onClose?.();
    navigation.navigate(RouteNames.VERIFY_OTP_ROUTE, { phoneNo });
  };
  return (
    <View style={{ padding: DIMENS.padding }}>
      <BottomSheetHeader onClose={onClose} text="Verify Mobile Number" textType={TextType.Headline3} />
      <Divider style={line} />
      <TextView type={TextType.Body}>
        {`Your mobile number ${phoneNo ? `${phoneNo} ` : ''}verification is pending. Do it now and get updates on your phone.`}
      </TextView>
      <Divider style={line} />
      <Button label="Verify Now" onPress={verify} style={button} />
      <Button label="Change Mobile Number" mode="text" onPress={changeNumber} style={button} />
    </View>
  );
}

/** Asks the user to verify their phone number before a payment. */
export default function PhoneVerificationBottomSheet({ open, onClose }: Props) {
  // While this sheet was open, the user may have verified the number on a screen that a link opened.
  useOnReturn(async () => {
    if (open && (await retrieveData(IS_MOBILE_VERIFIED))) onClose?.();
  });
  return (
    <BottomSheet onClose={(reason) => reason === 'user' && onClose?.()} open={open}>
      <Content onClose={onClose} />
    </BottomSheet>
  );
}
