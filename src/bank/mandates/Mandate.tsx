import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetUserDetailsQuery } from '@/api/documents/account.generated';
import { useGetAllBankAccountsQuery } from '@/api/documents/banks.generated';
import {
  CreateMandateDocument,
  type GetSipOrdersAndMinMandateAmtWithBankAccountQuery,
  useGetSipOrdersAndMinMandateAmtWithBankAccountQuery,
} from '@/api/documents/mandates.generated';
import { readFailure, UNREACHABLE_TEXT } from '@/api/failure';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { UseCase } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { NumberFormatUtils } from '@/services/numberFormat';
import { rupees } from '@/services/rupeeFormat';
import { Drawing } from '@/ui/illustrations/Drawing';
import { Button, Icon, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FootBar } from '@/ui/widgets/FootBar';
import { BankLogo } from '@/ui/widgets/FundLogo';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import type { ListedAccount } from '../accounts/accountStatus';
import { bankNameOf } from '../form/accountRecord';
import { LimitSheet } from './LimitSheet';
import { MandateProgress } from './MandateProgress';
import { MandateTroubleSheet } from './MandateTroubleSheet';
import { MOST_PROPOSED, proposedLimit } from './mandateFigures';
import { NoVerifiedBank } from './NoVerifiedBank';
import { tellMandate } from './tellMandate';
import { useEmandate } from './useEmandate';

export interface CreateMandateParams {
  /** For direct plans by default. */
  useCase?: UseCase;
}

const CAPTION = 'A mandate allows your bank to automatically deduct amount towards your mutual fund monthly SIP.';
const WHY_SO_MUCH = 'Maximum amount is set to ensure smooth processing of future SIPs';

const styles = StyleSheet.create({
  content: { padding: DIMENS.padding, gap: DIMENS.margin },
  drawing: { alignItems: 'center' },
  centred: { textAlign: 'center' },
  line: { flexDirection: 'row', gap: DIMENS.marginMedium },
  text: { flex: 1 },
  payer: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium },
  amount: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 40,
    paddingHorizontal: DIMENS.paddingMedium,
    borderRadius: DIMENS.radius8,
  },
  button: { margin: 0 },
});

/** What the user agrees to, line by line. */
function MandateInstructions({ messages }: { messages: readonly string[] }) {
  return (
    <>
      {messages.map((message) => (
        <View key={message} style={styles.line}>
          <Icon color={Color.Success} name="checkmark-circle-filled" size={18} />
          <TextView style={styles.text} type={TextType.Body}>
            {message}
          </TextView>
        </View>
      ))}
      <TextView color={Color.Text4} type={TextType.Body3}>
        {WHY_SO_MUCH}
      </TextView>
    </>
  );
}

type Needs = GetSipOrdersAndMinMandateAmtWithBankAccountQuery;

/** The account that will pay. This version of the set-up offers no other. */
function Payer({ account }: { account: ListedAccount }) {
  const name = bankNameOf(account);
  return (
    <View style={styles.payer}>
      <BankLogo name={name} path={account.bankLogoUrl} />
      <View style={styles.text}>
        <TextView type={TextType.Action}>{name}</TextView>
        <TextView color={Color.Text3} type={TextType.Body3}>
          {NumberFormatUtils.mask(account.accountNo ?? '')}
        </TextView>
      </View>
    </View>
  );
}

/** What the page proposes until the user has chosen a limit. */
const proposalFor = ({ minMandateAmt }: Needs) => (minMandateAmt ? proposedLimit(minMandateAmt) : MOST_PROPOSED);

interface SetUpProps {
  needs: Needs;
  accounts: readonly ListedAccount[];
  useCase: UseCase;
  readAgain: () => Promise<Needs | undefined>;
}

function SetUp({ needs, accounts, useCase, readAgain }: SetUpProps) {
  const navigation = useNavigation();
  const client = useApolloClient();
  const theme = useTheme();
  const user = useGetUserDetailsQuery({ fetchPolicy: 'cache-and-network' });
  const fullName = user.data?.userDetails?.entity?.userPersonalDetails?.fullName;
  const [chosen, setChosen] = useState<number>();
  const [isSheetOpen, setSheetOpen] = useState(false);
  const [isBankMissing, setBankMissing] = useState(false);
  const paying = needs.primaryBankAccountOfUserForPayment?.id;
  // The server may name no account here. It then uses the primary one, too.
  const payer = accounts.find(({ id, primary }) => (paying ? id === paying : primary));
  const minimum = needs.minMandateAmt;
  const amount = chosen ?? proposalFor(needs);

  const mandate = useEmandate({
    useCase,
    async create({ amount }) {
      const variables = { maxAmount: String(amount), frequencyType: 'MONTHLY', mandateMethod: 'netbanking', useCase };
      return (await client.mutate({ mutation: CreateMandateDocument, variables })).data?.createMandate?.checkoutParams;
    },
    onOutcome({ success }, wish) {
      navigation.ifAway(() => tellMandate(success, wish));
      // After a success the back button must not lead into setting up a second mandate.
      const open = success ? navigation.replace : navigation.push;
      navigation.whenFocused(() => open(RouteNames.MANDATE_DONE_ROUTE, { success }));
    },
  });

  const errorToast = useErrorToast();
  /**
   * Refetches first. The server uses the current primary account, which may not be the one that the user sees, and
   * another device may have set up a mandate meanwhile.
   */
  const proceed = async () => {
    if (!payer?.verified) return setBankMissing(true);
    let now: Needs | undefined;
    try {
      now = await readAgain();
    } catch (error) {
      if (readFailure(error).kind !== 'offline') errorToast.show({ text: UNREACHABLE_TEXT, type: 'danger' });
      return;
    }
    if (!navigation.isFocused()) return;
    if (!now || now.primaryBankAccountOfUserForPayment?.id !== paying) {
      errorToast.show({ text: 'Your primary account has changed meanwhile. Please look at it before you go on.' });
    } else if (chosen === undefined && proposalFor(now) !== amount) {
      errorToast.show({
        text: 'What your SIPs need has changed meanwhile. Please look at the amount before you go on.',
      });
    } else {
      errorToast.dismiss();
      await mandate.start({ amount, payer });
    }
  };

  const messages = [
    `${fullName ? `I, ${fullName}` : 'I'} want to make payments towards my SIP at Tallix through this one time setup`,
    `Maximum possible automatic deduction is ${amount}`,
  ];
  return (
    <>
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false} style={styles.text}>
        <View style={styles.drawing}>
          <Drawing name="mandate-set-up" width={240} />
        </View>
        <TextView color={Color.Text2} style={styles.centred} type={TextType.Body}>
          {CAPTION}
        </TextView>
        <TextView accessibilityRole="header" type={TextType.Headline4}>
          Mandate instructions
        </TextView>
        {payer ? <Payer account={payer} /> : null}
        <MandateInstructions messages={messages} />
        <View style={[styles.amount, { backgroundColor: theme[Color.BG2] }]}>
          <TextView type={TextType.Action}>{rupees(amount, { tight: true })}</TextView>
          <TextView
            accessibilityRole="button"
            color={Color.Primary}
            onPress={() => {
              recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Change Maximum Mandate' } });
              setSheetOpen(true);
            }}
            type={TextType.Action}
          >
            CHANGE
          </TextView>
        </View>
        <TextView color={Color.Text3} type={TextType.Body3}>
          You will only be billed, for your monthly SIP amount.
        </TextView>
      </ScrollView>
      <FootBar>
        <Button label="Proceed" onPress={() => void proceed()} style={styles.button} />
      </FootBar>
      <LimitSheet
        amount={amount}
        minimum={minimum}
        onChange={setChosen}
        onClose={() => setSheetOpen(false)}
        open={isSheetOpen}
      />
      <MandateTroubleSheet onClose={mandate.dropTrouble} onRetry={mandate.retry} trouble={mandate.trouble} />
      <MandateProgress mandate={mandate} />
      <NoVerifiedBank accounts={accounts.length} needsPrimary={Boolean(payer)} visible={isBankMissing} />
    </>
  );
}

/** The older version of setting up a mandate: one page, for the primary account. */
export default function Mandate() {
  const { useCase = UseCase.DIRECT } = useParams<'CREATE_MANDATE'>();
  const needs = useGetSipOrdersAndMinMandateAmtWithBankAccountQuery({
    fetchPolicy: 'network-only',
    variables: { useCase },
  });
  // The list of all accounts has further details of the primary account, such as whether it is verified.
  const accounts = useGetAllBankAccountsQuery({ fetchPolicy: 'network-only' });
  const readAgain = async () => {
    const [{ data }] = await Promise.all([needs.refetch(), accounts.refetch()]);
    return data;
  };
  return (
    <Page>
      <QueryView failure="page" query={needs}>
        {(answer) => (
          <QueryView failure="page" query={accounts}>
            {({ getAllBankAccounts }) => (
              <SetUp accounts={getAllBankAccounts ?? []} needs={answer} readAgain={readAgain} useCase={useCase} />
            )}
          </QueryView>
        )}
      </QueryView>
    </Page>
  );
}
