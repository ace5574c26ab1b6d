interface Account {
  accountNo?: string | null;
  nameOfBank?: string | null;
}

/**
 * How many last digits of an account number to show: `usual`, or more if another listed account at the same bank ends
 * in the same digits.
 */
export function distinctDigits(account: Account, listed: readonly Account[], usual: number): number {
  const number = account.accountNo ?? '';
  const others = listed
    .filter(({ nameOfBank, accountNo }) => nameOfBank === account.nameOfBank && accountNo !== number)
    .map(({ accountNo }) => accountNo ?? '');
  let digits = usual;
  while (digits < number.length && others.some((other) => other.endsWith(number.slice(-digits)))) digits += 1;
  return digits;
}

/**
 * The last digits of the account number if another account at the same bank is listed; otherwise undefined, since the
 * bank's name is enough to tell the accounts apart.
 */
export function distinctEnding(account: Account, listed: readonly Account[]): string | undefined {
  const isOneOfSeveral = listed.some(
    ({ nameOfBank, accountNo }) => nameOfBank === account.nameOfBank && accountNo !== account.accountNo,
  );
  return isOneOfSeveral ? account.accountNo?.slice(-distinctDigits(account, listed, 4)) : undefined;
}
