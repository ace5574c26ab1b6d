import { useParams } from '@/app/navigation/useNavigation';
import { FundListingComponentWithTags } from './FundListingComponentWithTags';
import { trends } from './trends';

export interface TrendingFundsListingParams {
  selectedId?: string | number | null;
  title?: string | null;
}

export default function TrendListingScreen() {
  const { selectedId } = useParams<'TRENDING_FUNDS_LISTING_SCREEN'>();
  const id = String(selectedId ?? '');
  return <FundListingComponentWithTags key={id} listing={trends} start={id} />;
}
