import { createContext, type ReactNode, useContext, useMemo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { FundPreview } from '@/app/destinations/openers';
import type { FolioType } from '@/app/navigation/types';
import type { FundFieldsv2Fragment } from '@/funds/documents.generated';
import { FadeIn } from '@/ui/kit/FadeIn';

interface FundContextValue {
  /** Undefined while it is loading. */
  fund?: FundFieldsv2Fragment;
  /** The fund's data from the row or card that opened the page. It is shown while the fund is loading. */
  known?: FundPreview;
  folioType?: FolioType;
  /** Whether the page was drawn before the fund had loaded. */
  wasAwaited?: boolean;
}

/** The fund of a page, and whether it is bought with real or practice money. */
export const FundContext = createContext<FundContextValue>({ folioType: 'real' });

export function FundProvider({ children, ...given }: FundContextValue & { children: ReactNode }) {
  const { fund, known, folioType, wasAwaited } = given;
  const value = useMemo(() => ({ fund, known, folioType, wasAwaited }), [fund, known, folioType, wasAwaited]);
  return <FundContext value={value}>{children}</FundContext>;
}

/** The fund, for the sections of its page that are drawn only once it has loaded. */
export function useFund(): FundFieldsv2Fragment {
  const { fund } = useContext(FundContext);
  if (!fund) throw new Error('A section of the fund page stands outside a FundProvider.');
  return fund;
}

/** Fades its content in, if the page was drawn before the fund had loaded. */
export function WithFund({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  return (
    <FadeIn isStill={!useContext(FundContext).wasAwaited} style={style}>
      {children}
    </FadeIn>
  );
}
