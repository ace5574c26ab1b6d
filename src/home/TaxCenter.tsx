import { TaxFilingEntry } from '@/filing/TaxFilingEntry';
import { Container, Header } from '@/ui/kit';

/** The tax-centre feed: a tab of the main screen and a screen of its own. */
export function TaxCenter({ inTab = false }: { inTab?: boolean }) {
  return (
    <Container paddingHorizontal={0} paddingVertical={0}>
      {inTab && <Header elevated={false} title="Tax Center" />}
      <TaxFilingEntry />
    </Container>
  );
}
