import { useParams } from '@/app/navigation/useNavigation';
import { collections } from './collections';
import { FundListingComponentWithTags } from './FundListingComponentWithTags';

export interface CollectionsFundsListingParams {
  selectedId?: string | number | null;
}

export default function CollectionsFundsListingScreen() {
  const { selectedId } = useParams<'COLLECTIONS_FUNDS_LISTING_SCREEN'>();
  const id = String(selectedId ?? '');
  return <FundListingComponentWithTags key={id} listing={collections} start={id} />;
}
