import { useNavigation } from '@/app/navigation/useNavigation';
import { Canvases } from '@/filing/names';
import { RouteNames } from '@/names/routes';
import { Card, Container, Header } from '@/ui/kit';

export interface DashboardTabProps {
  /** The view to open with, chosen by a link or by another screen. */
  initialTab?: string;
  refreshData: boolean;
  isVisible: boolean;
}

/** The Dashboard tab. */
export function DashboardTab(_: DashboardTabProps) {
  const navigation = useNavigation();
  return (
    <Container paddingHorizontal={0} paddingVertical={0}>
      <Header elevated={false} title="Dashboard" />
      <Card
        onPress={() => navigation.navigate(RouteNames.FILING_ROUTE, { initialRoute: Canvases.incomeDashboard })}
        style={{ margin: 16 }}
        title="Tax Filing"
        type="navigation"
      />
    </Container>
  );
}
