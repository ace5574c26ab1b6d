import { randomBytes, randomInt } from 'node:crypto';

const MINUTE = 60_000;
const CODE_LASTS = 10 * MINUTE;
const TOKEN_LASTS = 30 * MINUTE;
const TRIES = 5;

interface Entry {
  code: string;
  until: number;
  triesLeft: number;
}

export type Check = { token: string } | { problem: 'wrong' | 'expired' | 'tries' };

/** One-time codes by their purpose. A correct code is exchanged for a token, which can be used once. */
export class OneTimeCodes {
  private readonly codes = new Map<string, Entry>();
  private readonly tokens = new Map<string, { token: string; until: number }>();

  /** Creates a code, or returns the last one if it is still valid. */
  send(purpose: string, now: Date, digits = 6): Readonly<Pick<Entry, 'code' | 'until'>> {
    const entry = this.codes.get(purpose);
    if (entry && entry.until > now.getTime() && entry.triesLeft > 0) return entry;
    const code = String(randomInt(10 ** (digits - 1), 10 ** digits));
    const created = { code, until: now.getTime() + CODE_LASTS, triesLeft: TRIES };
    this.codes.set(purpose, created);
    return created;
  }

  exchange(purpose: string, code: string, now: Date): Check {
    const entry = this.codes.get(purpose);
    if (!entry || entry.until <= now.getTime()) return { problem: 'expired' };
    if (entry.triesLeft === 0) return { problem: 'tries' };
    if (entry.code !== code) {
      entry.triesLeft -= 1;
      return { problem: 'wrong' };
    }
    this.codes.delete(purpose);
    const token = randomBytes(18).toString('base64url');
    this.tokens.set(purpose, { token, until: now.getTime() + TOKEN_LASTS });
    return { token };
  }

  /** The token for a purpose, or null if there is no valid one. */
  token(purpose: string, now: Date): string | null {
    const entry = this.tokens.get(purpose);
    return entry && entry.until > now.getTime() ? entry.token : null;
  }

  /** Uses up a token. Returns false if it is not valid. */
  spend(purpose: string, token: string | null | undefined, now: Date): boolean {
    if (!token || this.token(purpose, now) !== token) return false;
    return this.tokens.delete(purpose);
  }
}
