export const PHONE_LENGTH = 10;

/** The ten digits of an Indian mobile number, from what was typed, pasted or offered by the phone. */
export function mobileDigits(text: string): string {
  const digits = text.replace(/\D/g, '');
  if (digits.length > PHONE_LENGTH + 1) return digits.slice(-PHONE_LENGTH);
  return digits.replace(/^0(?=\d{10}$)/, '').slice(0, PHONE_LENGTH);
}
