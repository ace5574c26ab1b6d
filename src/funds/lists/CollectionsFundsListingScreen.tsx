import { useParams } from '@/app/navigation/useNavigation';
import { collections } from './collections';
import { FundListingComponentWithTags } from './FundListingComponentWithTags';

export interface CollectionsFundsListingParams {
  selectedId?: string | number | null;
}

export default function CollectionsFundsListingScreen() {
  const { selectedId } = useParams<'COLLECTIONS_FUNDS_LISTING_SCREEN'>();
  return <FundListingComponentWithTags listing={collections} start={String(selectedId ?? '')} />;
}
