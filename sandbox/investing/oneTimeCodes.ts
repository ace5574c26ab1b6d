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

/** One person's codes, one for each purpose. A right code is exchanged for a token, which works once. */
export class OneTimeCodes {
  private readonly codes = new Map<string, Entry>();
  private readonly tokens = new Map<string, { token: string; until: number }>();

  /** A code that still works is sent again. */
  send(purpose: string, now: Date): string {
    const known = this.codes.get(purpose);
    if (known && known.until > now.getTime() && known.triesLeft > 0) return known.code;
    const code = String(randomInt(100_000, 1_000_000));
    this.codes.set(purpose, { code, until: now.getTime() + CODE_LASTS, triesLeft: TRIES });
    return code;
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
