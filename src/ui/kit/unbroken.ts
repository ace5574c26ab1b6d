import type { ReactNode } from 'react';

const HAS_FIGURE = /[₹+-] | Cr| [ap]m\b/i;

/**
 * Ties ₹, + and - to the figure behind them, and "Cr", "am" and "pm" to the one before. The "-" of a range or a word
 * stays free.
 */
export const unbroken = (text: string): string =>
  HAS_FIGURE.test(text)
    ? text
        .replace(/₹ /g, '₹\u00a0')
        .replace(/(?<![\dA-Za-z] )([+-]) (?=[₹\d]|$)/g, '$1\u00a0')
        .replace(/(\d) (?=(?:Cr|[ap]m|[AP]M)\b)/g, '$1\u00a0')
    : text;

const isText = (child: ReactNode) => typeof child === 'string' || typeof child === 'number';
const ofChild = (child: ReactNode) => (typeof child === 'string' ? unbroken(child) : child);

/** The same for what stands in a text component: its words as one text, or the strings between other pieces. */
export function unbrokenChildren(children: ReactNode): ReactNode {
  if (!Array.isArray(children)) return ofChild(children);
  return children.every(isText) ? unbroken(children.join('')) : children.map(ofChild);
}
