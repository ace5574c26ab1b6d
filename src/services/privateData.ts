/** A member whose name holds one of these words, or reads as one of the phrases below, never leaves the device. */
const PRIVATE_WORDS = new Set(['pan', 'dob', 'aadhaar', 'aadhar', 'password', 'otp', 'mpin', 'cvv', 'token', 'sid']);

/** "accountNo", "userBankAccountNumber", "date_of_birth" and their like; "analyticsBankDetails" is made for reports. */
const PRIVATE_PHRASES =
  /dateofbirth|birthdate|accountno|accountnumber|(?<!analytics)bankdetails|ente(?:r|rt)edtext|idnumber|sessionid|authkey/;

function isPrivateName(name: string): boolean {
  const words = name
    .replace(/([a-z\d])([A-Z])/g, '$1 $2')
    .toLowerCase()
    .split(/[^a-z\d]+/);
  return words.some((word) => PRIVATE_WORDS.has(word)) || PRIVATE_PHRASES.test(words.join(''));
}

const STRUCK_OUT = '***';

const PRIVATE_PATTERNS = [
  // A PAN
  /\b[A-Z]{5}\d{4}[A-Z]\b/gi,
  // An Aadhaar number in its groups of four
  /(?<![\w.-])\d{4}([ -])\d{4}\1\d{4}(?![\w-])/g,
  // A bank account: longer than any phone number or rupee amount in a text
  /(?<![\w.-])\d{11,18}(?![\w-]|\.\d)/g,
  // The account and the token in a mailed link
  /(?<=\bforgotPassword\?)[^\s"]+/g,
  // A signed token
  /\beyJ[\w-]+\.[\w-]+\.[\w-]*/g,
];

/** A query field of an address within a text. */
const QUERY_FIELD = /([?&])([^=&#\s]+)=([^&#\s]*)/g;

function stripText(text: string): string {
  if (/^\s*[[{]/.test(text)) {
    try {
      return JSON.stringify(strip(JSON.parse(text), new Set()));
    } catch {
      // Not JSON after all.
    }
  }
  const withoutFields = text.replace(QUERY_FIELD, (field, mark, name) =>
    isPrivateName(name) ? `${mark}${name}=${STRUCK_OUT}` : field,
  );
  return PRIVATE_PATTERNS.reduce((rest, pattern) => rest.replace(pattern, STRUCK_OUT), withoutFields);
}

function strip(value: unknown, ancestors: Set<object>): unknown {
  if (typeof value === 'string') return stripText(value);
  if (typeof value === 'function' || typeof value === 'symbol') return undefined;
  if (typeof value !== 'object' || value === null) return value;
  if (ancestors.has(value)) return undefined;
  const within = new Set(ancestors).add(value);
  if (Array.isArray(value)) return value.map((item) => strip(item, within)).filter((item) => item !== undefined);
  if (Object.getPrototypeOf(value) !== Object.prototype && Object.getPrototypeOf(value) !== null) return undefined;
  return Object.fromEntries(
    Object.entries(value)
      // A boolean reveals nothing private, even under such a name: whether there is a PAN, for example.
      .filter(([name, member]) => typeof member === 'boolean' || !isPrivateName(name))
      .map(([name, member]) => [name, strip(member, within)])
      .filter(([, member]) => member !== undefined),
  );
}

/**
 * A copy that may leave the device: private members are removed at any depth, private parts of texts are replaced by
 * "***", and only plain data is kept: no functions, class instances or circular references.
 */
export function withoutPrivateData<T>(value: T): T {
  return strip(value, new Set()) as T;
}
