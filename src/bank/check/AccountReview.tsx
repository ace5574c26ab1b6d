import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { PENNYDROP_BANK_STATUS as STATUS } from '@/names/constants';
import { EVENT_ICON_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { getMessageForPennyDropStatus } from '@/onboarding/userDetailsWorkflow';
import { recordEvent } from '@/services/analytics';
import { Container, Divider, Icon, TextView, Touchable } from '@/ui/kit';
import { useFootBar } from '@/ui/kit/footBars';
import { ScrollView } from '@/ui/kit/ScrollView';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { BankLogo } from '@/ui/widgets/FundLogo';
import { KeyValuePairItem } from '@/ui/widgets/KeyValuePairItem';
import { NeedHelp } from '@/ui/widgets/NeedHelp';

const styles = StyleSheet.create({
  close: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center' },
  page: { flexGrow: 1, gap: DIMENS.largeMargin, paddingTop: DIMENS.margin },
  head: { alignItems: 'center', gap: DIMENS.mediumMargin },
  logo: { width: 50, height: 50, alignItems: 'center', justifyContent: 'center', marginBottom: DIMENS.mediumMargin },
  sign: { position: 'absolute', top: -2, right: -6 },
  centred: { textAlign: 'center' },
  box: { padding: DIMENS.padding, borderWidth: DIMENS.borderWidth, borderRadius: DIMENS.radius8 },
  message: { marginTop: DIMENS.smallMargin },
  divider: { marginTop: DIMENS.marginMedium },
  missing: { marginTop: DIMENS.marginMedium },
  notLoaded: { flexDirection: 'row', flexWrap: 'wrap', gap: DIMENS.mediumMargin },
  rest: { flexGrow: 1, justifyContent: 'flex-end' },
  foot: { gap: DIMENS.margin },
  or: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.margin },
  line: { flex: 1, alignSelf: 'center' },
});

interface PageProps {
  bank: { name?: string | null; logo?: string | null };
  title: string;
  text: string;
  onClose: () => void;
  children: ReactNode;
  /** The buttons above the link to the support. */
  actions?: ReactNode;
}

/** The page for an account that could not be verified, with its details and the user's options. */
export function BankTroublePage({ bank, title, text, onClose, children, actions }: PageProps) {
  const { navigate } = useNavigation();
  const foot = useFootBar();
  return (
    <Container>
      <AppStatusBar />
      <Touchable
        accessibilityLabel="Close"
        hitSlop={12}
        onPress={onClose}
        style={styles.close}
        trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Cross' } }}
      >
        <Icon name="clear" size={24} type="highlight" />
      </Touchable>
      <ScrollView contentContainerStyle={styles.page} showsVerticalScrollIndicator={false}>
        <View style={styles.head}>
          <View style={styles.logo}>
            <BankLogo name={bank.name || 'Bank'} path={bank.logo} />
            <View style={styles.sign}>
              <Icon name="warning" size={18} type="warning" />
            </View>
          </View>
          <TextView accessibilityRole="header" style={styles.centred} type={TextType.Headline4}>
            {title}
          </TextView>
          <TextView color={Color.Text3} style={styles.centred} type={TextType.Body}>
            {text}
          </TextView>
        </View>
        {children}
        <View style={styles.rest}>
          <View ref={foot} style={styles.foot}>
            {actions}
            <NeedHelp
              link="Email us"
              onPress={() => {
                recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Email Us' } });
                navigate(RouteNames.EMAIL_US_ROUTE);
              }}
            />
          </View>
        </View>
      </ScrollView>
    </Container>
  );
}

/** A divider between two alternative buttons. */
export const Or = () => (
  <View style={styles.or}>
    <Divider style={styles.line} />
    <TextView type={TextType.Subtitle2}>Or</TextView>
    <Divider style={styles.line} />
  </View>
);

/** Shown in place of a part that failed to load. */
export const NotLoaded = ({ text, onRetry }: { text: string; onRetry: () => void }) => (
  <View style={styles.notLoaded}>
    <TextView color={Color.Text3} type={TextType.Body3}>
      {text}
    </TextView>
    <TextView accessibilityRole="button" color={Color.Primary} onPress={onRetry} type={TextType.Action}>
      Try again
    </TextView>
  </View>
);

export interface ShownAccount {
  accountNo?: string | null;
  ifscCode?: string | null;
  nameOfBank?: string | null;
  fullName?: string | null;
}

interface BoxProps {
  title: string;
  /** The result of the check. It is explained, and the wrong details are red. */
  status?: string;
  /** Undefined until it is loaded. */
  account?: ShownAccount | null;
  /** Loads the account again if that has failed. */
  onRetry?: () => void;
}

/** The details of an account, as the user has entered them. */
export function AccountBox({ title, status, account, onRetry }: BoxProps) {
  const theme = useTheme();
  const message = getMessageForPennyDropStatus(status);
  const numberColor = status === STATUS.ACCOUNT_INVALID ? Color.Red3 : Color.Text1;
  const nameColor = status === STATUS.ACCOUNT_NAME_MISMATCH ? Color.Red3 : Color.Text1;
  return (
    <View style={[styles.box, { backgroundColor: theme[Color.BG3], borderColor: theme[Color.Border1] }]}>
      <TextView type={TextType.Action}>{title}</TextView>
      {message ? (
        <TextView accessibilityLiveRegion="polite" color={Color.Red3} style={styles.message} type={TextType.Tag}>
          {message}
        </TextView>
      ) : null}
      <Divider style={styles.divider} />
      {account && !account.accountNo ? (
        <TextView color={Color.Text3} style={styles.missing} type={TextType.Body3}>
          You have not added a bank account yet.
        </TextView>
      ) : account ? (
        <>
          <KeyValuePairItem keyText="Account Number" value={account.accountNo ?? ''} valueColor={numberColor} />
          <KeyValuePairItem keyText="IFSC Code" value={account.ifscCode ?? ''} valueColor={numberColor} />
          <KeyValuePairItem keyText="Bank" value={account.nameOfBank ?? ''} />
          <KeyValuePairItem keyText="Name" value={account.fullName ?? ''} valueColor={nameColor} />
        </>
      ) : onRetry ? (
        <View style={styles.missing}>
          <NotLoaded onRetry={onRetry} text="We could not load your bank account." />
        </View>
      ) : null}
    </View>
  );
}
