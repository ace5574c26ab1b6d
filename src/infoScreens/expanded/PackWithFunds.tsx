import { Fragment } from 'react';
import { useGetBucketQuery } from '@/api/documents/bucket.generated';
import { type Pack, useOpenPack } from '@/funds/packs/PackCard';
import { TextType } from '@/names/textTypes';
import { Button, Card, Divider, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { QueryView } from '@/ui/widgets/QueryView';
import { FundRatingItem } from './FundRatingItem';

function Content({ pack }: { pack: Pack }) {
  const open = useOpenPack(pack);
  return (
    <Card padding={DIMENS.padding} radius={DIMENS.radius10}>
      <TextView type={TextType.H2}>{pack.sections?.title}</TextView>
      {pack.products?.map((fund, index) => (
        <Fragment key={fund.productId}>
          {index > 0 ? <Divider /> : null}
          <FundRatingItem fund={fund} isClickable={false} />
        </Fragment>
      ))}
      <Button label="Invest Now" onPress={open} style={{ margin: 0, marginTop: DIMENS.mediumMargin }} />
    </Card>
  );
}

/** A pack with all of its funds, and a button that opens its page. */
export function PackWithFunds({ id }: { id: string }) {
  const query = useGetBucketQuery({ variables: { id }, fetchPolicy: 'cache-and-network' });
  return (
    <QueryView pick={({ bucket }) => bucket?.response} query={query}>
      {(pack) => <Content pack={pack} />}
    </QueryView>
  );
}
