import { Container, TextView } from '@/ui/kit';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';

/** A placeholder: only the route's name is needed, which the dashboard tab uses. */
export default function DashboardScreenV2() {
  return (
    <Container>
      <AppStatusBar />
      <TextView>Hello world</TextView>
    </Container>
  );
}
