import { TaxFilingEntry } from '@/filing/TaxFilingEntry';
import { Container, Header } from '@/ui/kit';

export interface DashboardTabProps {
  /** The view to open with, chosen by a link or by another screen. */
  initialTab?: string;
  refreshData: boolean;
  isVisible: boolean;
}

/** The Dashboard tab. */
export function DashboardTab(_: DashboardTabProps) {
  return (
    <Container paddingHorizontal={0} paddingVertical={0}>
      <Header elevated={false} title="Dashboard" />
      <TaxFilingEntry />
    </Container>
  );
}
