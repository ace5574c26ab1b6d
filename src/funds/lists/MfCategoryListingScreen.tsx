import { useMemo } from 'react';
import { useParams } from '@/app/navigation/useNavigation';
import { type CategoryType, categoryListing } from './category';
import { FundListingComponentWithTags } from './FundListingComponentWithTags';

export interface MfCategoryListingParams {
  fundType?: CategoryType | null;
  title?: string | null;
}

export default function MfCategoryListingScreen() {
  const { fundType } = useParams<'MF_CATEGORY_LISTING_SCREEN'>();
  const listing = useMemo(() => categoryListing(fundType ?? {}), [fundType]);
  return (
    <FundListingComponentWithTags
      key={JSON.stringify(fundType)}
      listing={listing}
      start={fundType?.subCategories ?? []}
    />
  );
}
