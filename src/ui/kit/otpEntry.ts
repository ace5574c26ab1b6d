import { countAdded } from '@/services/typedText';

/**
 * The code after a key press or a paste. Keys act at the end of the code, as the boxes suggest, even if a tap has moved
 * the cursor of the hidden field. A key that no code contains changes nothing.
 */
export function typedCode(code: string, typed: string, allowed: RegExp): string {
  const added = countAdded(code, typed);
  if (added === 1 && typed.length === code.length + 1) {
    const at = [...code].findIndex((sign, place) => sign !== typed[place]);
    const next = code + typed.at(at);
    return allowed.test(next) ? next : code;
  }
  if (added === 0 && typed.length === code.length - 1) return code.slice(0, -1);
  return allowed.test(typed) ? typed : '';
}
