import { StyleSheet, View } from 'react-native';
import { useGetSimilarFundsQuery } from '@/api/documents/packs.generated';
import { EVENT_RADIO_BUTTON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { BottomSheet, Icon, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import { FundLogo } from '@/ui/widgets/FundLogo';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { QueryView } from '@/ui/widgets/QueryView';
import { canReplace } from './modifyRules';
import type { PackFund } from './PacksFlowInvestmentDetailsScreenUtils';
import { readFund } from './readPack';

interface Props {
  /** The funds of the pack. */
  funds: readonly PackFund[];
  /** The fund to replace; the sheet is open while there is one. */
  productId: string | undefined;
  onClose: () => void;
  onChosen: (newcomer: PackFund) => void;
}

const HEADER = 'Fund Replace';

const styles = StyleSheet.create({
  sheet: { flexShrink: 1, padding: DIMENS.padding, paddingTop: 0 },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.margin, minHeight: 64 },
  name: { flex: 1 },
  lines: { flex: 1, gap: DIMENS.mediumMargin },
  picture: { width: 40, height: 40 },
});

const Waiting = () => (
  <View>
    {[0, 1, 2].map((place) => (
      <View key={place} style={styles.row}>
        <Placeholder style={styles.picture} />
        <View style={styles.lines}>
          <Placeholder style={{ width: '85%' }} />
          <Placeholder style={{ width: '65%' }} />
        </View>
      </View>
    ))}
  </View>
);

function Candidates({ funds, productId, onChosen }: Props) {
  const former = funds.find((fund) => fund.productId === productId);
  const query = useGetSimilarFundsQuery({
    variables: {
      productIds: [productId ?? ''],
      returnsLabel: former?.returnsLabel,
      otherProductIds: funds.map((fund) => fund.productId).filter((id) => id !== productId),
    },
    fetchPolicy: 'network-only',
  });
  return (
    <QueryView
      pick={({ getSimilarFunds }) =>
        getSimilarFunds?.funds.map(readFund).filter((fund) => !former || canReplace(former, fund))
      }
      query={query}
      waiting={<Waiting />}
    >
      {(found) => (
        <ScrollView>
          {found.map((fund) => (
            <Touchable
              accessibilityLabel={fund.name}
              accessibilityRole="radio"
              aria-checked={false}
              key={fund.productId}
              onPress={() => onChosen(fund)}
              style={styles.row}
              trackingData={{
                eventName: EVENT_RADIO_BUTTON_CLICKED,
                extraInfo: { label: 'Add', header: HEADER, fundId: fund.productId, fundName: fund.name },
              }}
            >
              <FundLogo name={fund.name} path={fund.imageUrl} />
              <TextView style={styles.name} type={TextType.Body2}>
                {fund.name}
              </TextView>
              <Icon name="radiobox-blank" type="inactive" />
            </Touchable>
          ))}
        </ScrollView>
      )}
    </QueryView>
  );
}

/** Lets the user choose a replacement for one fund of the pack. */
export function ReplaceFundSheet(props: Props) {
  const { productId, onClose } = props;
  return (
    <BottomSheet
      animationType="fade"
      closeOnDragDown
      hasList
      onClose={(reason) => reason === 'user' && onClose()}
      open={productId !== undefined}
      trackingData={{ extraInfo: { label: HEADER } }}
    >
      <View style={styles.sheet}>
        <BottomSheetHeader
          extraTrackingInfo={{ header: HEADER }}
          onClose={onClose}
          text="Choose Fund to Replace"
          textType={TextType.Headline4}
        />
        {productId === undefined ? null : <Candidates {...props} key={productId} />}
      </View>
    </BottomSheet>
  );
}
