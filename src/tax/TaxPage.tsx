import type { ReactNode } from 'react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Container, Header } from '@/ui/kit';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';

interface TaxPageProps {
  title?: string;
  rightViews?: ReactNode;
  children: ReactNode;
}

/** A page with its way back, which is there while the content loads and when that fails. */
export function TaxPage({ title, rightViews, children }: TaxPageProps) {
  const { goBack } = useNavigation();
  return (
    <Container paddingHorizontal={0} paddingVertical={0}>
      <AppStatusBar />
      <Header elevated={false} onBackPress={goBack} rightViews={rightViews} showBackbutton title={title} />
      {children}
    </Container>
  );
}
