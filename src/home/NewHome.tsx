import { useGetUserDetailsAndPendingActionsQuery } from '@/api/documents/account.generated';
import { TextType } from '@/names/textTypes';
import { Container, TextView } from '@/ui/kit';

/** The Home tab. */
export function NewHome() {
  const { data } = useGetUserDetailsAndPendingActionsQuery();
  const firstName = data?.userDetails?.entity?.userPersonalDetails?.fullName?.split(' ')[0] ?? '';
  return (
    <Container>
      <TextView type={TextType.Headline5}>{`Hello ${firstName}`.trim()}</TextView>
    </Container>
  );
}
