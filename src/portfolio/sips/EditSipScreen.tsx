import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NotSent, readBeforeSending, withReason } from '@/api/failure';
import { validBesidePage, withFolio, withSubject } from '@/app/messages/withSubject';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { needsNoMessage } from '@/app/sending/outcome';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { amountProblem } from '@/invest/form/limits';
import { Color } from '@/names/colors';
import { EVENT_API_RESPONSE, EVENT_BUTTON_CLICKED, EVENT_PICKER_OPTION_SELECTED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { toast } from '@/platform/toast';
import { recordEvent } from '@/services/analytics';
import { rupees } from '@/services/rupeeFormat';
import { BottomSheet, Button, Card, Divider, Header, Loader, Spinner, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { WheelPicker } from '@/ui/kit/WheelPicker';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AutoGrowInput } from '@/ui/widgets/AutoGrowInput';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import { FootBar } from '@/ui/widgets/FootBar';
import { FundCard02 } from '@/ui/widgets/FundCard02';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { OnItsWay } from '@/ui/widgets/OnItsWay';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { Chip } from '@/ui/widgets/QuickAddChip';
import { useDistinctFolio } from '../useDistinctFolio';
import {
  EditSipDetailsDocument,
  GetEditSipDetailsDocument,
  type GetEditSipDetailsQuery,
  useGetEditSipDetailsQuery,
} from './documents.generated';
import { EditSipReviewSheet } from './EditSipReviewSheet';
import { firstDay, SIP_DAYS } from './editRules';
import { sipName } from './sipName';
import { SIP_UNKNOWN, sipKey } from './sipRules';
import { getSwitchedSip } from './switchRules';
import { useAcceptedSip } from './useAcceptedSip';
import { useEffectiveDate } from './useEffectiveDate';

const ROUND_SUMS = [500, 1000, 1500];
const EFFECTIVE_FROM = 'Changes effective from';
const POINTS = [
  "Editing SIP won't affect your previous transactions",
  'If transaction is under progress, the edit will be effective from the next scheduled SIP date',
  'You have the control to edit your SIP when you need',
];

const styles = StyleSheet.create({
  content: { padding: DIMENS.padding, gap: DIMENS.margin },
  amount: { alignItems: 'center', gap: DIMENS.mediumMargin },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium },
  centred: { textAlign: 'center' },
  date: { flex: 1 },
  notes: { padding: DIMENS.padding, gap: DIMENS.marginMedium },
  wheel: { alignSelf: 'center' },
  button: { margin: 0 },
});

const PointsSheet = ({ open, onClose }: { open: boolean; onClose: () => void }) => (
  <BottomSheet closeOnDragDown onClose={(reason) => reason === 'user' && onClose()} open={open}>
    <View style={styles.notes}>
      <BottomSheetHeader extraTrackingInfo={{ header: 'Points to Note' }} onClose={onClose} text="Points to note" />
      {POINTS.map((point, index) => (
        <TextView color={Color.Text2} key={point} type={TextType.Body}>
          {`${index + 1}. ${point}`}
        </TextView>
      ))}
    </View>
  </BottomSheet>
);

interface LoadedSip {
  fund: NonNullable<GetEditSipDetailsQuery['fundDetailv2']>;
  sip: NonNullable<GetEditSipDetailsQuery['sipOrdersV2Details']>;
  orderItemId: string;
  existingSip: number;
}

/** Without the id of its order, a SIP can't be changed. */
const loadedSip = ({ fundDetailv2: fund, sipOrdersV2Details: sip, existingSip }: GetEditSipDetailsQuery) =>
  fund && sip?.orderItemId ? { fund, sip, orderItemId: sip.orderItemId, existingSip: existingSip ?? 0 } : null;

type Terms = Pick<LoadedSip['sip'], 'sipAmount' | 'sipDate'>;

const CHANGED = 'It was changed meanwhile. Please look at it, and save it again.';

/**
 * Saves the change once. After a lost response, the SIP itself shows whether it was saved. The server expects amount
 * and day together, so a value that the user has not touched is only sent if it is still the current one.
 */
function useSave(orderItemId: string) {
  const client = useApolloClient();
  const sip = getSwitchedSip(useParams<'EDIT_SIP_ROUTE'>());
  const { sipExternalId, productId } = sip;
  const read = async () => {
    const query = { query: GetEditSipDetailsDocument, variables: sip, fetchPolicy: 'no-cache' } as const;
    return (await client.query(query)).data?.sipOrdersV2Details;
  };
  /** If the server can't be asked, nothing is saved. */
  const hasChanged = async (untouched: Partial<Terms>) => {
    const seen = Object.entries(untouched);
    if (seen.length === 0) return false;
    const now = await readBeforeSending(read());
    return seen.some(([name, value]) => now && now[name as keyof Terms] !== value);
  };
  const saving = useSendOnce((amount: number, dayOfMonth: number, isOutdated: () => Promise<boolean>) => ({
    // Pausing and resuming have another name, since they don't replace a change of the terms.
    name: 'sip terms',
    isIdempotent: true,
    acceptsExisting: true,
    subject: sipKey(sip),
    content: { amount, dayOfMonth },
    async send() {
      if (await isOutdated()) throw new NotSent(CHANGED);
      const input = { amount, dayOfMonth, itemId: orderItemId, sipExternalId, productId };
      return (await client.mutate({ mutation: EditSipDetailsDocument, variables: { input } })).data?.editSipDetails;
    },
    async findResult() {
      const now = await read();
      return now?.sipAmount === amount && Number(now.sipDate) === dayOfMonth ? { success: true } : undefined;
    },
  }));
  return {
    stage: saving.stage,
    send(amount: number, day: number, untouched: Partial<Terms>) {
      let check: Promise<boolean> | undefined;
      // Checked only when the request is sent: an earlier change of the same SIP may still be running.
      const isOutdated = () => {
        check ??= hasChanged(untouched);
        return check;
      };
      return saving.send(amount, day, isOutdated);
    },
  };
}

function EditForm({ fund, sip, orderItemId, existingSip }: LoadedSip) {
  const theme = useTheme();
  const navigation = useNavigation();
  const params = useParams<'EDIT_SIP_ROUTE'>();
  const target = getSwitchedSip({ ...params, productId: sip.productId ?? params.productId });
  const { sipExternalId, productId } = target;
  const { productName, productImageUrl } = sip;
  const folio = useDistinctFolio(target);
  const oldAmount = sip.sipAmount ?? 0;
  // A value that the user has not touched follows the SIP, which may be changed on another device.
  const [typed, setAmount] = useState<number>();
  const [chosen, setDay] = useState<number>();
  const amount = typed ?? oldAmount;
  const day = chosen ?? firstDay(sip.sipDate, new Date());
  const [isReviewing, setReviewing] = useState(false);
  const [isNoting, setNoting] = useState(false);
  const effective = useEffectiveDate({ sipExternalId, productId, itemId: orderItemId, dayOfMonth: day });
  const { stage, send } = useSave(orderItemId);
  const { cache } = useApolloClient();
  /** The last change may have been saved. Then the old values count as a change, too. */
  const [isUnsure, setUnsure] = useState(false);
  const accept = useAcceptedSip();
  // The SIP itself does not count towards its own maximum.
  const others = Math.max(0, existingSip - oldAmount);
  const problem = amountProblem(amount, {
    least: fund.minSipAmount ?? 0,
    most: fund.maxSipAmount ?? 0,
    step: fund.sipMultipleAmount ?? 0,
    running: others,
  });
  const isChanged = isUnsure || amount !== oldAmount || day !== Number(sip.sipDate);
  /** Otherwise the button looks disabled, but a press still says why. */
  const isReady = isChanged && !problem;

  const record = (label: string, header?: string) => {
    const values = { newSipAmount: amount, oldSipAmount: oldAmount, newSipDate: day, oldSipDate: sip.sipDate };
    const extraInfo = { label, header, productId, productName, ...values, effectiveEditDate: effective.text };
    recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo });
  };
  const chooseDay = (index: number) => {
    const extraInfo = { label: SIP_DAYS[index], header: 'Choose monthly investment date' };
    recordEvent({ eventName: EVENT_PICKER_OPTION_SELECTED, extraInfo });
    setDay(index + 1);
  };
  const openPoints = () => {
    const extraInfo = { label: 'Points to Note', header: EFFECTIVE_FROM };
    recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo });
    setNoting(true);
  };
  const proceed = () => {
    record('Proceed');
    if (problem) return toast.show({ text: problem, type: 'danger' });
    if (!isChanged) return toast.show({ text: 'Either date or amount must be edited to proceed', duration: 5000 });
    setReviewing(true);
  };
  const save = async () => {
    setReviewing(false);
    record('Confirm', 'Review Changes');
    const { sipAmount, sipDate } = sip;
    const untouched = { ...(typed === undefined && { sipAmount }), ...(chosen === undefined && { sipDate }) };
    const outcome = await send(amount, day, untouched);
    if (needsNoMessage(outcome)) return;
    setUnsure(outcome.is === 'unknown');
    const success = outcome.is === 'done';
    recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo: { label: 'Edit Sip', success } });
    const named = (text: string) =>
      withSubject(
        navigation,
        sipName(cache, target, withFolio(productName, folio), success ? amount : oldAmount),
        text,
      );
    if (outcome.is === 'unknown') return toast.show({ text: named(SIP_UNKNOWN), duration: 5000 });
    if (outcome.is === 'refused') {
      return toast.show({ text: named(withReason('SIP edit failed', outcome.text)), type: 'danger', duration: 5000 });
    }
    toast.show({
      text: named('SIP edited successfully'),
      backgroundColor: theme[Color.Success],
      duration: 5000,
      validFor: validBesidePage(navigation),
    });
    accept(target, { amount, dayOfMonth: day, next: effective.date });
    navigation.goBack();
  };

  if (stage !== 'idle') return <OnItsWay checking="Checking your SIP" sending="Changing your SIP" stage={stage} />;
  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        <FundCard02 clickable={false} folio={folio} id={productId} showTags={false} />
        <View style={styles.amount}>
          <TextView color={Color.Text3} type={TextType.Body}>
            Enter the new SIP amount
          </TextView>
          <View style={styles.row}>
            <TextView type={TextType.Headline2}>₹</TextView>
            <AutoGrowInput
              accessibilityLabel="New SIP amount"
              autoFocus
              color={problem ? Color.Error : Color.Text1}
              holds="rupees"
              onChangeText={(text) => setAmount(Number(text))}
              placeholder="0.00"
              textType={TextType.Headline2}
              trackingData={{ extraInfo: { label: 'New SIP amount' } }}
              value={String(amount)}
            />
          </View>
          {fund.minSipAmount ? (
            <TextView color={Color.Text3} type={TextType.Tag}>
              {`Min. ${rupees(fund.minSipAmount)}`}
            </TextView>
          ) : null}
          <View style={styles.row}>
            {ROUND_SUMS.map((sum) => (
              <Chip
                key={sum}
                label={`+ ${sum}`}
                onPress={() => {
                  setAmount(amount + sum);
                  recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: `+ ${sum}` } });
                }}
              />
            ))}
          </View>
          {problem ? (
            <TextView accessibilityLiveRegion="polite" color={Color.Error} style={styles.centred} type={TextType.Tag}>
              {problem}
            </TextView>
          ) : null}
        </View>
        <Divider />
        <TextView type={TextType.Action}>Choose monthly investment date</TextView>
        <WheelPicker
          accessibilityLabel="Monthly investment date"
          data={SIP_DAYS}
          // The wheel keeps its position, so another day of the SIP needs a new instance.
          key={sip.sipDate}
          onIndexChanged={chooseDay}
          selectedIndex={day - 1}
          style={styles.wheel}
        />
        <Card padding={DIMENS.paddingMedium}>
          <View style={styles.row}>
            <View style={styles.date}>
              <TextView color={Color.Text3} type={TextType.Tag}>
                {EFFECTIVE_FROM}
              </TextView>
              {effective.isLoading ? (
                <Spinner style={{ alignSelf: 'flex-start' }} />
              ) : (
                <TextView type={TextType.Action}>{effective.text}</TextView>
              )}
            </View>
            <Button
              block={false}
              label="Points to Note"
              mode="outlined"
              onPress={openPoints}
              small
              style={styles.button}
              trackPress={false}
            />
          </View>
        </Card>
        <TextView color={Color.Text3} type={TextType.Tag}>
          <TextView type={TextType.Tag2}>{'Quick Tip: '}</TextView>
          SIP step-up is a great way to boost up the long term wealth
        </TextView>
      </ScrollView>
      <FootBar>
        <Button
          label="Proceed"
          labelColor={isReady ? undefined : Color.Text1}
          onPress={proceed}
          style={[
            styles.button,
            !isReady && { backgroundColor: theme[Color.InactiveCta1], borderRadius: DIMENS.borderRadius },
          ]}
          trackPress={false}
        />
      </FootBar>
      <PointsSheet onClose={() => setNoting(false)} open={isNoting} />
      <EditSipReviewSheet
        folio={folio}
        effectiveChangeDate={effective.text}
        onClose={() => setReviewing(false)}
        onConfirmationClick={() => void save()}
        open={isReviewing}
        productImageUrl={productImageUrl}
        productName={productName}
        sipAmount={amount}
        sipDate={day}
      />
    </>
  );
}

/**
 * Loads the SIP with the terms of its fund. If the fund was merged since the link was created, the terms of the new
 * fund are loaded.
 */
function useLoadedSip() {
  const requested = getSwitchedSip(useParams<'EDIT_SIP_ROUTE'>());
  const [productId, setProductId] = useState(requested.productId);
  const query = useGetEditSipDetailsQuery({ variables: { ...requested, productId }, fetchPolicy: 'network-only' });
  const currentProductId = String(query.data?.sipOrdersV2Details?.productId || productId);
  if (currentProductId !== productId) setProductId(currentProductId);
  // The entries are kept while the terms of the new fund are loading.
  return { ...query, data: query.data ?? query.previousData };
}

/** Changes the amount and the day of one SIP. */
export default function EditSipScreen() {
  const { goBack } = useNavigation();
  const query = useLoadedSip();
  return (
    <Page>
      <Header elevated={false} onBackPress={goBack} showBackbutton title="Edit SIP" />
      <QueryView
        failure={(retry) => <GenericErrorPage onBackPressed={goBack} onReload={retry} />}
        pick={loadedSip}
        query={query}
        waiting={<Loader />}
      >
        {(loaded) => <EditForm {...loaded} />}
      </QueryView>
    </Page>
  );
}
