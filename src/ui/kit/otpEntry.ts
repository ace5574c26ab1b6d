import { countAdded } from '@/services/typedText';

/**
 * A code after a key or a paste. The boxes show that it goes on at its end, and a key counts there, though a tap on them
 * has put the cursor of the hidden field elsewhere.
 */
export function typedCode(code: string, typed: string): string {
  const added = countAdded(code, typed);
  if (added === 1 && typed.length === code.length + 1) {
    const at = [...code].findIndex((sign, place) => sign !== typed[place]);
    return code + typed.at(at);
  }
  return added === 0 && typed.length === code.length - 1 ? code.slice(0, -1) : typed;
}
