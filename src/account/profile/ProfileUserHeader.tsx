import { StyleSheet, View } from 'react-native';
import type { UserDetailsFieldsFragment } from '@/api/documents/userDetails.generated';
import { useOwnEmail } from '@/app/user/useOwnEmail';
import { DisplayPic, DisplayPicUtils } from '@/home/header/DisplayPic';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.margin },
  words: { flex: 1 },
});

interface ProfileUserHeaderProps {
  personalDetails: NonNullable<UserDetailsFieldsFragment['entity']>['userPersonalDetails'] | undefined;
  /** A tap on the picture. */
  personalDetailsClickHandler?: () => void;
  showNumber?: boolean;
}

/** Picture, name and contact details of the signed-in user. */
export function ProfileUserHeader(props: ProfileUserHeaderProps) {
  const { personalDetails, personalDetailsClickHandler, showNumber = true } = props;
  const { fullName, phone } = personalDetails ?? {};
  const email = useOwnEmail(personalDetails);
  return (
    <View style={styles.row}>
      <DisplayPic
        animationDelay={DisplayPicUtils.constants.lottieAnimation.defaultDelay}
        email={email}
        onPress={personalDetailsClickHandler}
        parentComponent="ProfileScreen"
        shouldShowLottieAnimation={false}
        size={56}
      />
      <View style={styles.words}>
        {fullName ? <TextView type={TextType.Headline4}>{fullName}</TextView> : null}
        {[email, showNumber && phone].map((line) =>
          line ? (
            <TextView color={Color.Text3} key={line} numberOfLines={1} type={TextType.Tag}>
              {line}
            </TextView>
          ) : null,
        )}
      </View>
    </View>
  );
}
