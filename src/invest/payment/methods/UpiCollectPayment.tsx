import { useApolloClient } from '@apollo/client/react';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { PaymentMethods } from '@/names/enums';
import { EVENT_API_RESPONSE, EVENT_ICON_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { CheckBox, Spinner, TextView } from '@/ui/kit';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ValidateVpaDocument } from '../../documents.generated';
import { usePaymentDetails } from '../PaymentContext';
import { PaymentPageUtils } from '../PaymentPageUtils';
import type { PaymentParams, TypedUpi } from '../types';
import { troubleOfHandle, troubleText } from './downtimes';
import { ProceedButton, TroubleLine } from './ProceedButton';
import { SuggestionInput } from './SuggestionInput';

const TYPING_PAUSE = 700;
const MALFORMED = 'Enter a proper UPI ID. Eg: john@oksbi';
const NOT_VERIFIED = 'UPI ID could not be verified';

const { handleOf, isTypingHandle, isUpiIdValid, suggestionsFor } = PaymentPageUtils;

const styles = StyleSheet.create({
  actions: { flexDirection: 'row', alignItems: 'center', minHeight: DIMENS.actionableHeight, gap: DIMENS.mediumMargin },
  state: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: DIMENS.smallMargin },
});

/** Asks the server whether the UPI ID exists. */
function useVerification() {
  const client = useApolloClient();
  return async (vpaId: string): Promise<boolean> => {
    const record = (fields: object) =>
      recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo: { api: 'Validate UPI ID', ...fields } });
    record({ status: 'initiated' });
    try {
      const { data } = await client.query({
        query: ValidateVpaDocument,
        variables: { vpaId },
        fetchPolicy: 'network-only',
      });
      record({ status: 'success', vpaValid: data?.validateVpa?.success });
      return data?.validateVpa?.success === true;
    } catch {
      record({ status: 'fail' });
      return false;
    }
  };
}

/** True once the text has not changed for `TYPING_PAUSE`. */
function useIsSettled(text: string): boolean {
  const [settled, setSettled] = useState<string>();
  useEffect(() => {
    setSettled(undefined);
    const timer = setTimeout(() => setSettled(text), TYPING_PAUSE);
    return () => clearTimeout(timer);
  }, [text]);
  return settled === text;
}

interface UpiCollectPaymentProps {
  onConfirmationClick: (payment: PaymentParams) => void;
  onDeleteUpiSuggestion: (upiId: string) => void;
  /** The caller stores it, since this panel unmounts while another method is selected or the page reloads. */
  onTyped: (typed: TypedUpi) => void;
}

export function UpiCollectPayment({ onConfirmationClick, onDeleteUpiSuggestion, onTyped }: UpiCollectPaymentProps) {
  const theme = useTheme();
  const details = usePaymentDetails();
  const { lastSuccessFullPayment: last, upiSuggestions = [], downtime, selectedBankAccount } = details;
  const lastId = (last?.method === PaymentMethods.UPI_COLLECT && last.methodParams.upiId) || '';
  const { upiId, isSaved } = details.typedUpi ?? { upiId: lastId, isSaved: true };
  const [isHandle, setHandle] = useState(false);
  const [isTouched, setTouched] = useState(false);
  const [check, setCheck] = useState<'running' | 'failed'>();
  const isSettled = useIsSettled(upiId);
  const verify = useVerification();
  const accountId = selectedBankAccount?.id;
  /** What the user sees; undefined once the section is closed. */
  const shown = useRef<string>(undefined);
  const view = `${upiId} ${accountId}`;
  useEffect(() => {
    shown.current = view;
    return () => {
      shown.current = undefined;
    };
  }, [view]);

  const handle = handleOf(upiId).toLowerCase();
  const trouble = troubleOfHandle(downtime?.upiHandles, handle);

  const change = (text: string, isToBeSaved = isSaved) => {
    onTyped({ upiId: text, isSaved: isToBeSaved });
    setCheck((now) => (now === 'failed' ? undefined : now));
  };
  const type = (text: string) => {
    setHandle(isTypingHandle(text));
    if (text) setTouched(true);
    change(text);
  };
  const pick = (suggestion: string) => {
    recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Upi Suggestion Item' } });
    if (isHandle) change(`${upiId.split('@')[0]}@${suggestion}`);
    else change(suggestion, true);
  };
  const forget = (suggestion: string) => {
    recordEvent({
      eventName: EVENT_ICON_CLICKED,
      extraInfo: { label: 'Delete', data: 'Upi suggestion item' },
    });
    onDeleteUpiSuggestion(suggestion);
  };
  const proceed = async () => {
    if (trouble === 'down') return PaymentPageUtils.showErrorBanner(troubleText(handle), theme);
    setCheck('running');
    const isKnown = await verify(upiId);
    // If the user has switched to another method, ID or account meanwhile, this one must not be charged.
    if (shown.current !== view) return setCheck(undefined);
    setCheck(isKnown ? undefined : 'failed');
    if (!isKnown) return;
    onConfirmationClick({
      method: PaymentMethods.UPI_COLLECT,
      confirmationParams: { upiId, saveUpiId: isSaved, verified: true, bankId: accountId },
    });
  };

  return (
    <View style={{ marginTop: DIMENS.marginMedium }}>
      <SuggestionInput
        deleteVisible={!isHandle}
        error={isTouched && isSettled && !isUpiIdValid(upiId) ? MALFORMED : ''}
        holds="address"
        keyboardType="email-address"
        label="Enter UPI ID"
        minHeight={48}
        onChangeText={type}
        onDeleteSuggestion={forget}
        onSuggestionPress={pick}
        suggestions={suggestionsFor(upiId, upiSuggestions, isHandle)}
        value={upiId}
      />
      <View style={styles.actions}>
        <CheckBox
          label="Save UPI ID"
          onValueChange={(isToBeSaved) => onTyped({ upiId, isSaved: isToBeSaved })}
          size={18}
          trackingData={{ extraInfo: { label: 'Save UPI ID' } }}
          value={isSaved}
        />
        <LiveRegion style={styles.state}>
          {check === 'running' ? <Spinner isSilent /> : null}
          {check ? (
            <TextView color={check === 'failed' ? Color.Error : Color.Text3} type={TextType.Tag}>
              {check === 'failed' ? NOT_VERIFIED : 'Verifying UPI ID'}
            </TextView>
          ) : null}
        </LiveRegion>
      </View>
      <TroubleLine text={trouble === 'shaky' ? troubleText(handle) : ''} />
      <ProceedButton disabled={check === 'running' || !isUpiIdValid(upiId)} onPress={proceed} />
    </View>
  );
}
