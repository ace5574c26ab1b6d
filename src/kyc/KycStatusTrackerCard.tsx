import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { GetKycTrackingDetailsQuery } from '@/api/documents/kyc.generated';
import { usePollWhile } from '@/api/onReturn';
import { Color } from '@/names/colors';
import { KycTrackerStep, SimplifiedKycTrackStatus } from '@/names/schemaEnums';
import { Standing } from '@/names/standing';
import { TextType } from '@/names/textTypes';
import { commonConstants } from '@/services/assets';
import { lookup } from '@/services/lookup';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { CopyTextView } from '@/ui/widgets/CopyTextView';
import { type Step, StepsDown } from '@/ui/widgets/StepsDown';

type MileStone = NonNullable<NonNullable<GetKycTrackingDetailsQuery['trackKycStatus']>['mileStones']>[number];

interface Props {
  mileStones: readonly MileStone[];
  style?: StyleProp<ViewStyle>;
}

const SIGNS = {
  SUCCESS: Standing.done,
  PROCESSING: Standing.underWay,
  FAIL: Standing.failed,
  NOT_INITIATED: Standing.toCome,
} as const satisfies Record<SimplifiedKycTrackStatus, unknown>;

const styles = StyleSheet.create({
  card: { borderRadius: DIMENS.radius20, padding: DIMENS.paddingMedium },
});

function stepOf({ step, status, title, subTitle, description }: NonNullable<MileStone>): Step {
  const isRefused = status === SimplifiedKycTrackStatus.FAIL;
  const { icon, color } = lookup(SIGNS, status, Standing.toCome);
  return {
    icon,
    color,
    title: title ?? '',
    titleColor: isRefused ? Color.Error : Color.Text1,
    titleType: TextType.Headline4,
    caption: subTitle,
    text: description,
    textColor: Color.Text3,
    children:
      isRefused && step === KycTrackerStep.KRA_VERIFICATION ? (
        <CopyTextView text={commonConstants.email.invest} />
      ) : null,
  };
}

/** How far a KYC application is, milestone by milestone. */
export function KycStatusTrackerCard({ mileStones, style }: Props) {
  const theme = useTheme();
  usePollWhile(mileStones.some((one) => one?.status === SimplifiedKycTrackStatus.PROCESSING));
  return (
    <View style={[styles.card, { backgroundColor: theme[Color.BG5] }, style]}>
      <StepsDown line={{ width: 1, dashes: [3, 2] }} steps={mileStones.flatMap((one) => (one ? [stepOf(one)] : []))} />
    </View>
  );
}
