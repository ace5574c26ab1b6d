import type { ReactNode } from 'react';

const HAS_FIGURE = /[₹+-] | Cr| [ap]m\b/i;

/**
 * Puts non-breaking spaces after "₹", "+" and "-" before a number, and before "Cr", "am" and "pm" after one. The "-" of
 * a range or between words stays as it is.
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

/**
 * The same for the children of a text component: as one text if all are texts, otherwise for each string among them.
 */
export function unbrokenChildren(children: ReactNode): ReactNode {
  if (!Array.isArray(children)) return ofChild(children);
  return children.every(isText) ? unbroken(children.join('')) : children.map(ofChild);
}
