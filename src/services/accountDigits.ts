interface Account {
  accountNo?: string | null;
  nameOfBank?: string | null;
}

/** How many of its last digits name an account: as many as usual, more where another one at its bank ends alike. */
export function distinctDigits(account: Account, listed: readonly Account[], usual: number): number {
  const number = account.accountNo ?? '';
  const others = listed
    .filter(({ nameOfBank, accountNo }) => nameOfBank === account.nameOfBank && accountNo !== number)
    .map(({ accountNo }) => accountNo ?? '');
  let digits = usual;
  while (digits < number.length && others.some((other) => other.endsWith(number.slice(-digits)))) digits += 1;
  return digits;
}

/** The end of its number, where another account at its bank is listed: there the bank alone would not tell which. */
export function distinctEnding(account: Account, listed: readonly Account[]): string | undefined {
  const isOneOfSeveral = listed.some(
    ({ nameOfBank, accountNo }) => nameOfBank === account.nameOfBank && accountNo !== account.accountNo,
  );
  return isOneOfSeveral ? account.accountNo?.slice(-distinctDigits(account, listed, 4)) : undefined;
}
