import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { readFailure, withReason } from '@/api/failure';
import { withSubject } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import { needsNoMessage, refusalText } from '@/app/sending/outcome';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { Color } from '@/names/colors';
import { fundTypes } from '@/names/fundTypes';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { BottomSheet, Button, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { type Query, QueryView } from '@/ui/widgets/QueryView';
import { RadioRow, RadioRows } from '@/ui/widgets/RadioRow';
import { EmailElssReportsDocument } from './documents.generated';
import { downloadElssProof, type Outcome, reportError, showOutcome } from './elssProofs';
import { yearLabel } from './proofArchive';

const HEADER = 'Tax Saving Investment Proof';

const styles = StyleSheet.create({
  sheet: { flexShrink: 1, padding: DIMENS.padding, gap: DIMENS.marginMedium },
  actions: { flexDirection: 'row', gap: DIMENS.margin },
  action: { flex: 1 },
  button: { margin: 0 },
});

function NoReports({ onClose }: { onClose: () => void }) {
  const navigation = useNavigation();
  const invest = () => {
    onClose();
    const fundType = fundTypes.find(({ title }) => title === 'ELSS');
    if (fundType) navigation.push(RouteNames.FUNDLIST_ROUTE, { fundType });
  };
  return (
    <EmptyState
      action={{ label: 'Start Investing Now', onPress: invest }}
      drawing="no-holdings"
      text="You don’t have any reports to download. Start an investment right now to view your reports here."
      title="Wooo... Nothing Here!"
    />
  );
}

const TEXTS = {
  done: 'You will receive Elss reports on Email in 10 mins',
  refused: 'We could not email your Elss reports, please try after some time',
  unknown: 'We do not know yet whether your Elss reports are on their way. Please look into your mail in 10 mins',
};

/** By then the e-mail has arrived, and the toast is outdated. */
const MAIL_TAKES_MS = 10 * 60_000;

/**
 * Requests an e-mail with the proofs of a year. While a request is running, another one for the same year sends no
 * second e-mail.
 */
function useMailedProofs() {
  const client = useApolloClient();
  const { send } = useSendOnce((financialYear: string) => ({
    name: 'proofs by mail',
    subject: financialYear,
    async send() {
      const variables = { financialYear };
      const request = client.query({ query: EmailElssReportsDocument, variables, fetchPolicy: 'no-cache' });
      const { data } = await request.catch((error) => {
        if (readFailure(error).kind !== 'offline') reportError(error);
        throw error;
      });
      return data?.emailElssReports?.success ? { isSent: true } : undefined;
    },
  }));
  return async (financialYear: string): Promise<Outcome | undefined> => {
    const outcome = await send(financialYear);
    if (needsNoMessage(outcome)) return undefined;
    const validFor = outcome.is === 'refused' ? undefined : MAIL_TAKES_MS;
    return { text: withReason(TEXTS[outcome.is], refusalText(outcome)), validFor };
  };
}

/**
 * The selected year, at first the newest one. While the sheet is open, a new year in the list doesn't change the
 * selection.
 */
function useYear(years: readonly string[], open: boolean) {
  const [chosen, setChosen] = useState<string>();
  const preselected = useRef<string>(undefined);
  if (!open) preselected.current = undefined;
  const year = [chosen, preselected.current, years[0]].find((one) => one && years.includes(one)) ?? '';
  if (open && year) preselected.current = year;
  return { year, choose: setChosen };
}

/** The selected year and the running requests, which are kept when the sheet closes. */
function useReports(years: readonly string[], { open, closer }: Pick<ReportsSheetProps, 'open' | 'closer'>) {
  const mail = useMailedProofs();
  const navigation = useNavigation();
  const { year, choose } = useYear(years, open);
  const [running, setRunning] = useState({ email: false, download: false });
  const latestYear = useRef(year);
  latestYear.current = year;
  /** Catches a double tap, which comes before the button is rendered as disabled. */
  const started = useRef(new Set<keyof typeof running>()).current;
  const run = async (name: keyof typeof running, task: () => Promise<Outcome | undefined>) => {
    if (started.has(name)) return;
    started.add(name);
    const closeThis = closer();
    setRunning((before) => ({ ...before, [name]: true }));
    const outcome = await task();
    started.delete(name);
    setRunning((before) => ({ ...before, [name]: false }));
    // If the user has selected another year meanwhile, the sheet stays open for it.
    if (latestYear.current === year) closeThis();
    const focus = { isFocused: () => navigation.isFocused() && latestYear.current === year };
    if (outcome) showOutcome({ ...outcome, text: withSubject(focus, yearLabel(year), outcome.text) });
  };
  return {
    year,
    choose,
    running,
    email: () => run('email', () => mail(year)),
    download: () => run('download', () => downloadElssProof(year)),
  };
}

interface YearsProps {
  years: readonly string[];
  reports: ReturnType<typeof useReports>;
}

function Years({ years, reports }: YearsProps) {
  const { height } = useWindowDimensions();
  const { year, choose, running, email, download } = reports;
  return (
    <>
      <TextView color={Color.Text2} type={TextType.Body}>
        {'Select the financial year and choose a method to receive your report. '}
      </TextView>
      <ScrollView style={{ flexGrow: 0, maxHeight: height * 0.4 }}>
        <RadioRows>
          {years.map((one) => (
            <RadioRow
              isChosen={one === year}
              key={one}
              label={yearLabel(one)}
              onPress={() => choose(one)}
              trackingData={{ extraInfo: { label: 'Add', selected: yearLabel(one), header: HEADER } }}
            />
          ))}
        </RadioRows>
      </ScrollView>
      <View style={styles.actions}>
        <View style={styles.action}>
          <Button
            disabled={running.email}
            label={running.email ? 'Emailing...' : 'Email Report'}
            mode="outlined"
            onPress={email}
            style={styles.button}
            trackingData={{ extraInfo: { label: 'Email Report', header: HEADER } }}
          />
        </View>
        <View style={styles.action}>
          <Button
            disabled={running.download}
            label={running.download ? 'Downloading...' : 'Download'}
            onPress={download}
            style={styles.button}
            trackingData={{
              extraInfo: { label: 'Download Report', financial_year: yearLabel(year), header: HEADER },
            }}
          />
        </View>
      </View>
    </>
  );
}

interface ReportsSheetProps {
  open: boolean;
  onClose: () => void;
  /** See `useRequestSheet`. */
  closer: () => () => void;
  /** Financial years with tax-saving investments, newest first. */
  query: Query<string[]>;
}

/** Lets the user choose a year, and download its proofs or receive them by e-mail. */
export function ReportsSheet({ open, onClose, closer, query }: ReportsSheetProps) {
  const isFull = Boolean(query.data?.length);
  const reports = useReports(query.data ?? [], { open, closer });
  return (
    <BottomSheet
      hasList
      onClose={(reason) => reason === 'user' && onClose()}
      open={open}
      trackingData={{
        extraInfo: isFull ? { label: HEADER, value: 'full' } : { label: 'ELSS Report', value: 'empty' },
      }}
    >
      <View style={styles.sheet}>
        <BottomSheetHeader
          onClose={onClose}
          text={isFull ? 'Select Financial Year' : 'ELSS Report'}
          textType={TextType.Headline4}
        />
        <QueryView query={query}>
          {(years) => (years.length > 0 ? <Years reports={reports} years={years} /> : <NoReports onClose={onClose} />)}
        </QueryView>
      </View>
    </BottomSheet>
  );
}
