import { StyleSheet, View } from 'react-native';
import type { GetExternalFundsTrackingDetailsQuery } from '@/api/documents/imports.generated';
import { Color } from '@/names/colors';
import { Standing } from '@/names/standing';
import { TextType } from '@/names/textTypes';
import { commonConstants } from '@/services/assets';
import { getImportStatusIcon, getImportStatusIconColor } from '@/services/orderStatus';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { CopyTextView } from '@/ui/widgets/CopyTextView';
import { type Step, StepsDown } from '@/ui/widgets/StepsDown';

type ImportStep = NonNullable<
  GetExternalFundsTrackingDetailsQuery['externalFundsTrackingDetails']
>['itemHistoryList'][number];

const styles = StyleSheet.create({
  time: {
    flexDirection: 'row',
    alignSelf: 'flex-start',
    alignItems: 'center',
    gap: DIMENS.smallMargin,
    marginTop: DIMENS.smallMargin,
    paddingHorizontal: DIMENS.mediumPadding,
    paddingVertical: 2,
    borderRadius: DIMENS.radius12,
    borderWidth: DIMENS.borderWidth,
  },
});

function ProcessingTime({ text }: { text: string }) {
  const theme = useTheme();
  return (
    <View style={[styles.time, { backgroundColor: theme[Color.BG], borderColor: theme[Color.Border1] }]}>
      <Icon color={Standing.underWay.color} name={Standing.underWay.icon} size={16} />
      <TextView type={TextType.Tag}>{text}</TextView>
    </View>
  );
}

function stepOf({ title, message, processingTime, status, email, actionRequired }: ImportStep): Step {
  return {
    icon: getImportStatusIcon(status),
    color: getImportStatusIconColor(status)[0],
    title,
    titleColor: status === 'FAILED' ? Color.Error : Color.Text1,
    titleType: TextType.Headline4,
    children: (
      <>
        {actionRequired ? (
          <TextView color={Color.Error} type={TextType.Tag}>
            Action Required
          </TextView>
        ) : null}
        {message ? (
          <TextView color={Color.Text2} type={TextType.Body}>
            {message}
          </TextView>
        ) : null}
        {/* `email` only tells that the step needs our address, which is the same for all users. */}
        {email ? <CopyTextView text={commonConstants.email.imports} /> : null}
        {processingTime ? <ProcessingTime text={processingTime} /> : null}
      </>
    ),
  };
}

/** The progress of an import, in the steps that the server returns. */
export const ImportSteps = ({ steps }: { steps: readonly ImportStep[] }) => (
  <StepsDown line={{ color: Color.Border2, dashes: [2, 2], width: 1 }} steps={steps.map(stepOf)} />
);
