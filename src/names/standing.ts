import { Color, type ColorToken } from './colors';

interface Look {
  /** Beside a step; the filled one beside an order. */
  icon: string;
  filled: string;
  color: ColorToken;
  /** The ground or border of a tag. */
  wash: ColorToken;
}

/** How what is done, under way, still to come or failed looks on every screen: steps, tags and lists take it from here. */
export const Standing = {
  done: {
    icon: 'status-success-tick',
    filled: 'checkmark-circle-filled',
    color: Color.Success,
    wash: Color.SuccessBG,
  },
  underWay: {
    icon: 'status-processing',
    filled: 'clock-filled',
    color: Color.Processing02,
    wash: Color.ProcessingSecondary,
  },
  toCome: { icon: 'blank-circle', filled: 'clock-filled', color: Color.Border3, wash: Color.Border2 },
  failed: { icon: 'error', filled: 'error', color: Color.Error, wash: Color.ErrorBG },
} as const satisfies Record<string, Look>;

/** An order is under way for days while nobody has to do anything: it stays plain, so that what needs the user stands out. */
export const ORDER_UNDER_WAY = { tag: Color.Text3, step: Color.Text1, border: Color.Border1 } as const;
