import { useGetUserDetailsAndPendingActionsQuery } from '@/api/documents/account.generated';
import { useNavigation } from '@/app/navigation/useNavigation';
import { TaxFilingEntry } from '@/filing/TaxFilingEntry';
import { RouteNames } from '@/names/routes';
import { Card, Container, Header } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

/** The Home tab. */
export function NewHome() {
  const navigation = useNavigation();
  const { data } = useGetUserDetailsAndPendingActionsQuery();
  const firstName = data?.userDetails?.entity?.userPersonalDetails?.fullName?.split(' ')[0] ?? '';
  return (
    <Container paddingHorizontal={0} paddingVertical={0}>
      <Header elevated={false} title={`Hello ${firstName}`.trim()} />
      <Card
        onPress={() => navigation.navigate(RouteNames.EXPLORE_ROUTE)}
        style={{ margin: DIMENS.margin, marginBottom: 0 }}
        icon="piggy-outline"
        title="Explore funds"
        type="navigation"
      />
      <TaxFilingEntry />
    </Container>
  );
}
