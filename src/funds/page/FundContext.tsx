import { createContext, type ReactNode, useContext, useMemo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { FolioType } from '@/app/destinations/folioMode';
import type { FundPreview } from '@/app/destinations/openers';
import type { FundFieldsv2Fragment } from '@/funds/documents.generated';
import { FadeIn } from '@/ui/kit/FadeIn';

interface FundContextValue {
  /** Nothing until the page has it. */
  fund?: FundFieldsv2Fragment;
  /** What the row or card that led here has said of it. */
  known?: FundPreview;
  folioType?: FolioType;
  /** The page has stood there without its fund. */
  wasAwaited?: boolean;
}

/** The fund of the page and the folio that it was opened for. */
export const FundContext = createContext<FundContextValue>({ folioType: 'real' });

export function FundProvider({ children, ...given }: FundContextValue & { children: ReactNode }) {
  const { fund, known, folioType, wasAwaited } = given;
  const value = useMemo(() => ({ fund, known, folioType, wasAwaited }), [fund, known, folioType, wasAwaited]);
  return <FundContext value={value}>{children}</FundContext>;
}

/** For the sections of a fund's page that are drawn only once it has a fund. */
export function useFund(): FundFieldsv2Fragment {
  const { fund } = useContext(FundContext);
  if (!fund) throw new Error('A section of the fund page stands outside a FundProvider.');
  return fund;
}

/** What comes with the fund fades in; what stood there before does not. */
export function WithFund({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  return (
    <FadeIn isStill={!useContext(FundContext).wasAwaited} style={style}>
      {children}
    </FadeIn>
  );
}
