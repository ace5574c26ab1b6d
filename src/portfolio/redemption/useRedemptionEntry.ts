import { useEffect, useRef, useState } from 'react';
import { recordValidationErrorEvent } from '@/services/analytics';
import type { RedemptionMode } from './exitLoad';
import {
  DECIMALS,
  formatDecimalPlaces,
  isEverything,
  isOnlySoldWhole,
  isValidQuantity,
  messagesFor,
  NO_MESSAGES,
  quantityOf,
  quantityText,
  type RedemptionLimits,
  textsAfter,
  textsOfAll,
} from './redemptionEntry';

/** Messages wait until the user pauses. Whether the entry can be sold is updated at once. */
const PAUSE_MS = 600;
const TYPING_LABELS = { amount: 'Redeem amount', units: 'Redeem Unit' };
const SWITCHING_LABELS = { amount: 'Redeem amount', units: 'Redeem units' };

/**
 * How much the user wants to sell, in rupees or in units, each with its own text. With `prefill`, a holding that can
 * only be sold completely is filled in. When newer data arrive, a sale of everything is updated, and any other entry is
 * kept and validated again.
 */
export function useRedemptionEntry(limits: RedemptionLimits, { prefill = true } = {}) {
  const [mode, setMode] = useState<RedemptionMode>('amount');
  const [texts, setTexts] = useState({ amount: '', units: '' });
  const [messages, setMessages] = useState(NO_MESSAGES);
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(pause.current), []);

  const report = (label: string) => {
    if (messages.error) recordValidationErrorEvent({ extraInfo: { errorMessage: messages.error, label } });
  };
  const validate = (text: string, next: RedemptionMode) => {
    clearTimeout(pause.current);
    setMessages(messagesFor(text, next, limits[next]));
  };
  const validateLater = (text: string) => {
    clearTimeout(pause.current);
    pause.current = setTimeout(() => {
      validate(text, mode);
      report(TYPING_LABELS[mode]);
    }, PAUSE_MS);
  };
  const write = (text: string) => {
    setTexts((before) => ({ ...before, [mode]: text }));
    validateLater(text);
  };

  const text = texts[mode];
  const { amount, units } = limits;
  const previousLimits = useRef(limits);
  useEffect(() => {
    const next = textsAfter(texts, mode, previousLimits.current, limits);
    previousLimits.current = limits;
    setTexts(next);
    if (prefill && !text && isOnlySoldWhole(limits[mode])) write(quantityText(limits[mode].redeemable, mode));
    else if (text) validate(next[mode], mode);
  }, [amount.redeemable, amount.least, units.redeemable, units.least]);

  return {
    mode,
    text,
    isValid: isValidQuantity(text, limits[mode]),
    isAll: isEverything(text, limits[mode]),
    messages,

    type: (typed: string) => write(typed === '' ? '' : formatDecimalPlaces(typed, DECIMALS[mode])),
    /** Without trailing zeros while the field has focus, with them afterwards. */
    focus: () => text && setTexts({ ...texts, [mode]: String(quantityOf(text)) }),
    blur: () => text && setTexts({ ...texts, [mode]: quantityText(quantityOf(text), mode) }),

    choose(next: RedemptionMode) {
      const nextText = isOnlySoldWhole(limits[next]) ? quantityText(limits[next].redeemable, next) : texts[next];
      setTexts({ ...texts, [next]: nextText });
      setMode(next);
      report(SWITCHING_LABELS[next]);
      validate(nextText, next);
    },

    redeemAll(isWanted: boolean) {
      if (!isWanted) {
        setTexts({ amount: '', units: '' });
        return validateLater('');
      }
      const all = textsOfAll(limits);
      setTexts(all);
      validate(all[mode], mode);
    },
  };
}

export type RedemptionEntry = ReturnType<typeof useRedemptionEntry>;
