import { useParams } from '@/app/navigation/useNavigation';
import { FundListingComponentWithTags } from './FundListingComponentWithTags';
import { topPerformers } from './topPerformers';

export interface TopPerformingFundsParams {
  selectedCategory?: string | null;
}

export default function TopPerformingFundsScreen() {
  const { selectedCategory } = useParams<'TOP_PERFORMING_FUNDS_SCREEN'>();
  const category = selectedCategory ?? '';
  return <FundListingComponentWithTags key={category} listing={topPerformers} start={category} />;
}
