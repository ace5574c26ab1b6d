import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { Color } from '@/names/colors';
import { Standing } from '@/names/standing';
import { TextType } from '@/names/textTypes';
import { Icon, TextView } from '@/ui/kit';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { PanCardInput } from '@/ui/kit/PanCardInput';
import { DIMENS } from '@/ui/theme/dimens';

interface Props extends Omit<ComponentProps<typeof PanCardInput>, 'onValidate' | 'onFilled' | 'rightView'> {
  /** The state of the KYC agency's check. */
  check?: keyof typeof SIGNS;
  /** Called with the text when it becomes complete or incomplete, and when the field is left. */
  onTyped: (pan: string) => void;
  onLeft: () => void;
}

const SIGNS = {
  verifying: { label: 'Verifying', ...Standing.underWay },
  verified: { label: 'Verified', ...Standing.done },
} as const;

const styles = StyleSheet.create({
  sign: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.smallMargin },
});

/** The user's PAN, with the state of its check. */
export function PanField({ check, onTyped, onLeft, ...field }: Props) {
  const sign = check && SIGNS[check];
  return (
    <PanCardInput
      {...field}
      highlightOnError
      onFilled={onTyped}
      onValidate={(text) => {
        if (text !== field.value) onTyped(text);
        onLeft();
      }}
      rightView={
        field.error ? (
          <Icon color={Color.Error} name="error" size={20} />
        ) : sign ? (
          <LiveRegion style={styles.sign}>
            <TextView color={sign.color} type={TextType.Body3}>
              {sign.label}
            </TextView>
            <Icon color={sign.color} name={sign.filled} size={20} />
          </LiveRegion>
        ) : undefined
      }
      rightViewWidth={sign && !field.error ? 100 : 40}
    />
  );
}
