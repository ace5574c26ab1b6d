import { useQuery } from '@apollo/client/react';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetBucketLazyQuery } from '@/api/documents/bucket.generated';
import { financialDetails, personalDetails } from '@/api/localState';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useStayCheck } from '@/app/navigation/useStayCheck';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { Button, Divider, Spinner, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { Page } from '@/ui/widgets/Page';
import { TabPages } from '@/ui/widgets/TabPages';
import { AdviceCard, AdviceLines } from './AdviceCard';
import { advice80C } from './advice';
import { Dots } from './Dots';
import { type SavingsTab, savingsTabs } from './products';
import { Checked, FiguresStrip, LearnMore, SavingsFrame, SavingsTags } from './SavingsCard';

/** The pack of tax-saving funds. */
const ELSS_PACK = '96';

const styles = StyleSheet.create({
  page: { paddingVertical: DIMENS.margin },
  framed: { paddingHorizontal: DIMENS.margin },
  title: { marginTop: DIMENS.margin, marginBottom: DIMENS.mediumMargin },
  product: { padding: DIMENS.margin },
  button: { margin: 0 },
});

function ViewPlan() {
  const navigation = useNavigation();
  const stayCheck = useStayCheck();
  const errorToast = useErrorToast();
  const [load, { data, loading }] = useGetBucketLazyQuery();
  const open = async () => {
    const hasStayed = stayCheck();
    try {
      const bucket = data?.bucket ?? (await load({ variables: { id: ELSS_PACK } })).data?.bucket;
      const sections = bucket?.response?.sections;
      if (!hasStayed()) return;
      if (!sections) throw new Error('The plan has no answer.');
      errorToast.dismiss();
      const { bucketId: packId, title: packName } = sections;
      navigation.push(RouteNames.PACK_ROUTE, { packId, packName, pack: bucket });
    } catch (error) {
      console.debug(error);
      if (hasStayed()) errorToast.show({ text: 'Something went wrong. Please try again later.', duration: 5000 });
    }
  };
  if (loading) return <Spinner />;
  return (
    <Button
      label="View plan"
      onPress={open}
      style={styles.button}
      trackingData={{ extraInfo: { label: 'View Plan', packId: Number(ELSS_PACK) } }}
    />
  );
}

const Product = ({ product }: { product: SavingsTab }) => (
  <View style={styles.product}>
    <SavingsFrame>
      <TextView type={TextType.Headline4}>{product.contentTitle}</TextView>
      <SavingsTags tags={product.tags} />
      <Divider />
      <Checked lines={product.messages} />
      <FiguresStrip {...product} />
      {product.plan ? <ViewPlan /> : null}
      <Divider />
      <TextView type={TextType.Headline4}>{product.question}</TextView>
      <TextView color={Color.Text3} type={TextType.Body}>
        {product.answer}
      </TextView>
      <LearnMore screenName={product.nextScreen} title={product.nextScreenTitle} />
    </SavingsFrame>
  </View>
);

/** How to make full use of the deduction under 80C. */
export default function TaxSavings80CScreen() {
  const navigation = useNavigation();
  const [tab, setTab] = useState(0);
  const person = useQuery(personalDetails.document).data?.personalDetails;
  const paid = useQuery(financialDetails.document).data?.financialDetails;
  const advice = person && paid ? advice80C(person, paid) : undefined;
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.framed}>
          <TextView accessibilityRole="header" type={TextType.Headline3}>
            Reduce upto ₹ 1.5L from your taxable income
          </TextView>
          <Dots
            lines={['Ideal for individuals with income > ₹ 6.50 L', '98% of taxpayers benefited from this last year']}
          />
          <AdviceCard
            hasAdvice={advice !== undefined}
            onEditDetails={() => navigation.push(RouteNames.TAX_SAVINGS_PERSONAL_DETAILS)}
            promise="Get personalised tax saving recommendations under 80C for 1.5L deduction"
          >
            <AdviceLines items={advice?.expenses ?? []} title="Show expenses paid" />
            <AdviceLines items={advice?.employerBenefit ?? []} title="Employer benefits" />
            <AdviceLines items={advice?.recommendedInvestment ?? []} title="Recommended investments" />
          </AdviceCard>
          <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline3}>
            Explore top tax saving plans
          </TextView>
        </View>
        <TabPages
          fitsPage
          onTab={setTab}
          pages={savingsTabs.map((product) => ({ title: product.title, content: <Product product={product} /> }))}
          tab={tab}
        />
      </ScrollView>
    </Page>
  );
}
