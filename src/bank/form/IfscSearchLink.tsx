import { Keyboard, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import type { AccountForm } from './useAccountForm';

interface Props {
  form: AccountForm;
  question?: string;
  label: string;
  /** Added to the report of a press. */
  extraInfo?: Record<string, unknown>;
  fromUserWorkflow?: boolean;
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', gap: DIMENS.smallMargin },
});

/** Opens the search for a branch whose IFSC the user does not know. Only this form gets the result. */
export function IfscSearchLink({ question, label, extraInfo, form, fromUserWorkflow }: Props) {
  const navigation = useNavigation();
  const search = () => {
    if (extraInfo) recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo });
    if (Keyboard.isVisible()) Keyboard.dismiss();
    navigation.push(RouteNames.BANK_SEARCH_ROUTE, { fromUserWorkflow, onBranchSelected: form.takeBranch });
  };
  return (
    <View style={styles.line}>
      {question ? (
        <TextView color={Color.Text2} type={TextType.Body}>
          {question}
        </TextView>
      ) : null}
      <TextView accessibilityRole="link" color={Color.Primary} onPress={search} type={TextType.Action}>
        {label}
      </TextView>
    </View>
  );
}
