import { createContext, type ReactNode, useContext, useMemo } from 'react';
import type { FolioType } from '@/app/folioMode';
import type { FundFieldsv2Fragment } from '@/funds/documents.generated';

interface FundContextValue {
  fund?: FundFieldsv2Fragment;
  folioType?: FolioType;
}

/** The fund of the page and the folio that it was opened for. */
export const FundContext = createContext<FundContextValue>({ folioType: 'real' });

export function FundProvider({ fund, folioType, children }: FundContextValue & { children: ReactNode }) {
  const value = useMemo(() => ({ fund, folioType }), [fund, folioType]);
  return <FundContext value={value}>{children}</FundContext>;
}

/** For the sections of a fund's page, which are drawn only once it has a fund. */
export function useFund(): FundFieldsv2Fragment {
  const { fund } = useContext(FundContext);
  if (!fund) throw new Error('A section of the fund page stands outside a FundProvider.');
  return fund;
}
