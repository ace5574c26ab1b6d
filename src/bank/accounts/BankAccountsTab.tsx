/** The accounts that pay for investments and get the money back. It reads its own data. */
export function BankAccountsTab() {
  return null;
}
