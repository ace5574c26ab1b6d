import type { ReactNode } from 'react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Header } from '@/ui/kit';
import { Page } from '@/ui/widgets/Page';

interface TaxPageProps {
  title?: string;
  rightViews?: ReactNode;
  children: ReactNode;
}

/** A page whose header with the back button is also shown while the content is loading or has failed. */
export function TaxPage({ title, rightViews, children }: TaxPageProps) {
  const { goBack } = useNavigation();
  return (
    <Page>
      <Header elevated={false} onBackPress={goBack} rightViews={rightViews} showBackbutton title={title} />
      {children}
    </Page>
  );
}
