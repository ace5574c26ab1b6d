const accepts = (pattern: RegExp) => (text: string) => pattern.test(text);

const LOCAL_RUN = String.raw`[^<>()[\]\\.,;:\s@"]+`;
const LOCAL_PART = String.raw`(?:${LOCAL_RUN}(?:\.${LOCAL_RUN})*|".+")`;
const ADDRESS_DOMAIN = String.raw`\[\d{1,3}(?:\.\d{1,3}){3}\]`;
const NAMED_DOMAIN = String.raw`(?:[A-Za-z\d-]+\.)+[A-Za-z]{2,}`;

export const checkEmailValidity = accepts(new RegExp(`^${LOCAL_PART}@(?:${ADDRESS_DOMAIN}|${NAMED_DOMAIN})$`));

/** Words with exactly one blank between them. */
export const checkIfOnlyAlphabets = accepts(/^[A-Za-z]+(?:\s[A-Za-z]+)*$/);

/** At least one letter and one digit, and nothing else. */
export const checkIfAlphaNumeric = accepts(/^(?=.*[A-Za-z])(?=.*\d)[A-Za-z\d]+$/);

export const checkPAN = accepts(/^[A-Za-z]{5}\d{4}[A-Za-z]$/);

/** Looks at the beginning only; the screens check the length. */
export const checkPassport = accepts(/^[A-Za-z]\d{7}/);

/** An empty text passes: the screens check the length. Kept, although nothing uses it today. */
export const checkIfNumeric = accepts(/^\d*$/);

/** A UPI id. */
export const checkVpaId = accepts(/^[A-Za-z\d.-]{2,256}@[A-Za-z]{2,64}$/);

/** The characters of an account number; an empty text passes. */
export const checkIfAlphabetsAndNumbers = accepts(/^[\w.-]*$/);
