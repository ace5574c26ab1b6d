import { Container, TextView } from '@/ui/kit';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';

/** Holds the place of a route that lends its name to the dashboard's tab. */
export default function DashboardScreenV2() {
  return (
    <Container>
      <AppStatusBar />
      <TextView>Hello world</TextView>
    </Container>
  );
}
