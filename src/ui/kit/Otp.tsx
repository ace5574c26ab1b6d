import { type Ref, useEffect, useRef, useState } from 'react';
import { StyleSheet, TextInput, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { DEFAULT_OTP_LENGTH } from '@/names/constants';
import { EVENT_OTP_ENTERED } from '@/names/events';
import { EventType } from '@/names/tracking';
import { recordEvent } from '@/services/analytics';
import { READERS } from '@/services/typedText';
import { DIMENS } from '@/ui/theme/dimens';
import { type Theme, useTheme } from '@/ui/theme/ThemeContext';
import { TEXT_STYLE } from '@/ui/theme/typography';
import { typedCode } from './otpEntry';
import { TextView } from './TextView';

/** What a code may consist of. */
const OtpInputType = { NUMBERIC: 0, ALPHANUMERIC: 1 } as const;

export interface OtpProps {
  /** Shown in the boxes. A complete code from the caller, as from an SMS, counts as entered. */
  otp?: string;
  otpLength?: number;
  onChange?: (code: string) => void;
  onFilled?: (code: string) => void;
  inputType?: 0 | 1;
  autoFocus?: boolean;
  /** 2 for the look on dark screens. */
  type?: number;
  showFieldCursors?: boolean;
  /** False while the code is being checked. */
  editable?: boolean;
  /** The hidden text field, so that the screen can focus it. */
  ref?: Ref<TextInput>;
}

const BOX = 48;
const GAP = 2 * DIMENS.smallMargin;
const DARK_BOX = '#0D0E14';

const ALLOWED = { [OtpInputType.NUMBERIC]: /^\d*$/, [OtpInputType.ALPHANUMERIC]: /^[A-Za-z\d]*$/ };

const styles = StyleSheet.create({
  otpText: {
    height: BOX,
    borderRadius: DIMENS.borderRadius,
    borderWidth: DIMENS.borderWidth,
    alignItems: 'center',
    justifyContent: 'center',
  },
  otpInput: {
    ...TEXT_STYLE.TITLE2,
    height: BOX,
    alignSelf: 'center',
    position: 'absolute',
    color: '#00000000',
    padding: 0,
    paddingLeft: 24,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  otpContainer: { flexDirection: 'row', height: BOX },
  cell: { flex: 1, alignItems: 'center' },
  cursor: { position: 'absolute', width: 2, height: 24, top: 12 },
});

const boxLook = (theme: Theme, isDark: boolean) =>
  isDark
    ? { borderColor: DARK_BOX, backgroundColor: DARK_BOX }
    : { borderColor: theme[Color.Primary], backgroundColor: '#00000000' };

/** One hidden field over a row of boxes takes all typing and pasting; the boxes only show the code. */
export function Otp({
  otp = '',
  otpLength = DEFAULT_OTP_LENGTH,
  onChange,
  onFilled,
  inputType = OtpInputType.NUMBERIC,
  autoFocus = true,
  type,
  showFieldCursors = false,
  editable = true,
  ref,
}: OtpProps) {
  const theme = useTheme();
  const { width: windowWidth } = useWindowDimensions();
  const [code, setCode] = useState('');
  const latest = useRef({ onChange, onFilled });
  latest.current = { onChange, onFilled };

  const fill = (next: string) => {
    setCode(next);
    latest.current.onChange?.(next);
    if (next.length !== otpLength) return;
    latest.current.onFilled?.(next);
    recordEvent({ eventName: EVENT_OTP_ENTERED, extraInfo: { action: 'Otp_Entered', label: 'Otp' } }, EventType.Focus);
  };
  const enter = (text: string) => {
    const next = typedCode(code, READERS.account(text), ALLOWED[inputType]).slice(0, otpLength);
    // A key after the last box changes nothing, and must not verify the code again.
    if (next !== code) fill(next);
  };
  const isMounted = useRef(false);
  useEffect(() => {
    // A caller may pass the typed code back. That must not call `onFilled` again: each code is verified once.
    if (!isMounted.current || otp.slice(0, otpLength) !== code) fill(otp.slice(0, otpLength));
    isMounted.current = true;
  }, [otp]);

  const width = Math.min(BOX, (windowWidth - (otpLength + 1) * GAP) / otpLength);
  const look = boxLook(theme, type === 2);
  return (
    <View style={{ justifyContent: 'center' }}>
      <View aria-hidden style={styles.otpContainer}>
        {Array.from({ length: otpLength }, (_, position) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the boxes never change places
          <View key={position} style={styles.cell}>
            <View style={[styles.otpText, { width }, look]}>
              <TextView color={type === 2 ? Color.White1 : Color.Text1} style={TEXT_STYLE.HEADLINE4}>
                {code[position] ?? ''}
              </TextView>
              {showFieldCursors && position === code.length ? (
                <View style={[styles.cursor, { left: width / 2 - 1, backgroundColor: theme[Color.Primary] }]} />
              ) : null}
            </View>
          </View>
        ))}
      </View>
      <TextInput
        accessibilityLabel="One-time code"
        allowFontScaling={false}
        autoComplete={inputType === OtpInputType.NUMBERIC ? 'sms-otp' : 'one-time-code'}
        autoCorrect={false}
        autoFocus={autoFocus}
        caretHidden={code.length > 0}
        editable={editable}
        keyboardType={inputType === OtpInputType.NUMBERIC ? 'numeric' : 'default'}
        onChangeText={enter}
        ref={ref}
        selectionColor={theme[Color.Primary]}
        style={[styles.otpInput, { width: otpLength * (width + GAP) }]}
        testID="otp-base-input"
        textContentType="oneTimeCode"
        value={code}
      />
    </View>
  );
}
