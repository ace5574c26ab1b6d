/** Members that never leave the device with an event or a report, compared without regard to case. */
const PRIVATE_NAMES = new Set(
  [
    'pan',
    'dob',
    'dateOfBirth',
    'accountNo',
    'accountNumber',
    'bankDetails',
    'enteredText',
    'entertedText',
    'aadhaar',
    'aadhaarNumber',
    'idNumber',
    'password',
    'otp',
    'token',
    'sid',
  ].map((name) => name.toLowerCase()),
);

/** A PAN, or an Aadhaar number with or without its blanks, wherever it stands in a text. */
const PRIVATE_LOOKS = /\b[A-Z]{5}[0-9]{4}[A-Z]\b|\b[2-9][0-9]{3}[ -]?[0-9]{4}[ -]?[0-9]{4}\b/gi;

/**
 * A copy that is fit to leave the device: private members are gone at any depth, private texts are struck out,
 * and what is not plain data (functions, handles, circles) is left out.
 */
export function withoutPrivateData<T>(value: T): T {
  return strip(value, new Set()) as T;
}

function strip(value: unknown, above: Set<object>): unknown {
  if (typeof value === 'string') return value.replace(PRIVATE_LOOKS, '***');
  if (typeof value === 'function' || typeof value === 'symbol') return undefined;
  if (typeof value !== 'object' || value === null) return value;
  if (above.has(value)) return undefined;
  const within = new Set(above).add(value);
  if (Array.isArray(value)) return value.map((item) => strip(item, within)).filter((item) => item !== undefined);
  if (Object.getPrototypeOf(value) !== Object.prototype && Object.getPrototypeOf(value) !== null) return undefined;
  return Object.fromEntries(
    Object.entries(value)
      .filter(([name]) => !PRIVATE_NAMES.has(name.toLowerCase()))
      .map(([name, member]) => [name, strip(member, within)])
      .filter(([, member]) => member !== undefined),
  );
}
