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

/** One code for each purpose. A right code is exchanged for a token, which works once. */
export class OneTimeCodes {
  private readonly codes = new Map<string, Entry>();
  private readonly tokens = new Map<string, { token: string; until: number }>();

  /** A code that still works is sent again. */
  send(purpose: string, now: Date, digits = 6): Readonly<Pick<Entry, 'code' | 'until'>> {
    const known = this.codes.get(purpose);
    if (known && known.until > now.getTime() && known.triesLeft > 0) return known;
    const code = String(randomInt(10 ** (digits - 1), 10 ** digits));
    const fresh = { code, until: now.getTime() + CODE_LASTS, triesLeft: TRIES };
    this.codes.set(purpose, fresh);
    return fresh;
  }

  exchange(purpose: string, code: string, now: Date): Check {
    const known = this.codes.get(purpose);
    if (!known || known.until <= now.getTime()) return { problem: 'expired' };
    if (known.triesLeft === 0) return { problem: 'tries' };
    if (known.code !== code) {
      known.triesLeft -= 1;
      return { problem: 'wrong' };
    }
    this.codes.delete(purpose);
    const token = randomBytes(18).toString('base64url');
    this.tokens.set(purpose, { token, until: now.getTime() + TOKEN_LASTS });
    return { token };
  }

  /** The token of a purpose while it works. */
  token(purpose: string, now: Date): string | null {
    const known = this.tokens.get(purpose);
    return known && known.until > now.getTime() ? known.token : null;
  }

  /** Uses a token up; false when it does not fit or has expired. */
  spend(purpose: string, token: string | null | undefined, now: Date): boolean {
    if (!token || this.token(purpose, now) !== token) return false;
    return this.tokens.delete(purpose);
  }
}
