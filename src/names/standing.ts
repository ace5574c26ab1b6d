import { Color, type ColorToken } from './colors';

interface Look {
  /** The icon of a step in a tracker. */
  icon: string;
  /** The icon of an order. */
  filled: string;
  color: ColorToken;
  /** A softer version of `color`, for the background or the border of a tag. */
  softColor: ColorToken;
}

/** The icons and colours of a status (done, under way, still to come, failed), the same on every screen. */
export const Standing = {
  done: {
    icon: 'status-success-tick',
    filled: 'checkmark-circle-filled',
    color: Color.Success,
    softColor: Color.SuccessBG,
  },
  underWay: {
    icon: 'status-processing',
    filled: 'clock-filled',
    color: Color.Processing02,
    softColor: Color.ProcessingSecondary,
  },
  toCome: { icon: 'blank-circle', filled: 'clock-filled', color: Color.Border3, softColor: Color.Border2 },
  failed: { icon: 'error', filled: 'error', color: Color.Error, softColor: Color.ErrorBG },
} as const satisfies Record<string, Look>;

/**
 * Colours of an order under way. It is processed for days without the user having to do anything, so it looks plain:
 * what needs the user should stand out.
 */
export const ORDER_UNDER_WAY = { tag: Color.Text3, step: Color.Text1, border: Color.Border1 } as const;
