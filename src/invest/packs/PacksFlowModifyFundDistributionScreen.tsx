import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { recordValidationErrorEvent } from '@/services/analytics';
import { Divider, Header, Touchable } from '@/ui/kit';
import { ButtonFace } from '@/ui/kit/ButtonFace';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { FundAmountRow } from './FundAmountRow';
import { amountProblem, replaceFund, withAmount, withShares } from './modifyRules';
import { isSplitChanged, modeOf, type PackFund } from './PacksFlowInvestmentDetailsScreenUtils';
import { ReplaceFundSheet } from './ReplaceFundSheet';
import { useBackConfirmation } from './useBackConfirmation';

export interface PacksFlowFundDistributionParams {
  funds: readonly PackFund[];
  /** Only this mode is changed. One-time by default. */
  isSipSelected?: boolean;
  onFundsChanged: (funds: PackFund[]) => void;
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingHorizontal: DIMENS.padding },
  button: { margin: 0 },
  off: { opacity: 0.5 },
});

interface SaveProps {
  disabled: boolean;
  onPress: () => void;
  extraInfo: Record<string, unknown>;
}

/** Keeps its colour while it is disabled. */
function SaveButton({ disabled, onPress, extraInfo }: SaveProps) {
  const theme = useTheme();
  return (
    <Touchable
      accessibilityLabel="Save Changes"
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: 'Save Changes', ...extraInfo } }}
    >
      <View style={disabled && styles.off}>
        <ButtonFace
          disabledFill={theme[Color.BG28]}
          disabledLabel={Color.ContrastText}
          label="Save Changes"
          outlineWidth={1}
          style={styles.button}
        />
      </View>
    </Touchable>
  );
}

/** Lets the user change the amount of each fund in a pack, or replace the fund. */
export default function PacksFlowModifyFundDistributionScreen() {
  const navigation = useNavigation();
  const params = useParams<'PACKS_FLOW_FUND_DISTRIBUTION_SCREEN'>();
  const { isSipSelected = false, onFundsChanged } = params;
  const [funds, setFunds] = useState<readonly PackFund[]>(params.funds);
  const [focused, setFocused] = useState<string>();
  const [replaced, setReplaced] = useState<string>();
  const mode = modeOf(isSipSelected);
  const isChanged = isSplitChanged(isSipSelected, params.funds, funds);
  const problems = funds.flatMap((fund) => {
    const problem = amountProblem(fund, isSipSelected);
    const investingAmount = fund[mode].adjustedAmount ?? 0;
    return problem
      ? [{ fundId: fund.productId, fieldName: fund.name, errorMessage: problem.message, investingAmount }]
      : [];
  });

  useEffect(() => {
    if (!focused && problems.length > 0) recordValidationErrorEvent({ extraInfo: { ...problems } });
  }, [focused, funds]);

  const { isAsking, back, stay, leave } = useBackConfirmation(() => isChanged);
  const save = () => {
    Keyboard.dismiss();
    onFundsChanged(withShares(funds, isSipSelected));
    navigation.goBack();
  };

  return (
    <Page>
      <Header elevated={false} onBackPress={back} showBackbutton title="Modify Fund Distribution" />
      <View style={styles.page}>
        <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
          {funds.map((fund, place) => (
            <View key={fund.productId}>
              {place > 0 ? <Divider /> : null}
              <FundAmountRow
                fund={fund}
                isSipSelected={isSipSelected}
                onAmount={(amount) => setFunds(withAmount(funds, fund.productId, isSipSelected, amount))}
                onFocus={(isFocused) => setFocused(isFocused ? fund.productId : undefined)}
                onReplace={() => setReplaced(fund.productId)}
              />
            </View>
          ))}
        </ScrollView>
        <FootBar>
          <SaveButton
            disabled={!isChanged || problems.length > 0}
            extraInfo={{
              fundId: funds.map((fund) => ({ id: fund.productId, amount: fund[mode].adjustedAmount ?? 0 })),
            }}
            onPress={save}
          />
        </FootBar>
      </View>
      <ReplaceFundSheet
        funds={funds}
        onChosen={(newcomer) => {
          if (replaced) setFunds(replaceFund(funds, replaced, newcomer));
          setReplaced(undefined);
        }}
        onClose={() => setReplaced(undefined)}
        productId={replaced}
      />
      <ConfirmSheet
        actions={[
          { label: 'Keep Editing', onPress: stay },
          { label: 'Discard', onPress: leave },
        ]}
        onClose={stay}
        open={isAsking}
        text={'You have unsaved changes.\nAre you sure you want to discard all changes?'}
        title="Discard Changes?"
        trackingData={{ extraInfo: { label: 'Discard Changes' } }}
      />
    </Page>
  );
}
