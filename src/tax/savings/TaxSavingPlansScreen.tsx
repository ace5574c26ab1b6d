import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { TopPlanCard } from '@/funds/packs/TopPlanCard';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Divider, Header, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { Accordion } from '@/ui/widgets/Accordion';
import { Page } from '@/ui/widgets/Page';
import { TabPages } from '@/ui/widgets/TabPages';
import { Dots } from './Dots';
import { NPS, type SavingCard, savingGroups } from './products';
import { FiguresStrip, LearnMore, SavingsFrame } from './SavingsCard';

export interface TaxSavingPlansParams {
  /** The tab to open first: 0 for 80C, 1 for 80D, 2 for 80CCD. */
  tab?: number;
}

const HEALTH = [
  {
    title: 'For you + family (spouse and children)',
    lines: ['Upto ₹25k if all members < 60 yrs', 'Upto ₹50k if any member > 60 yrs'],
  },
  {
    title: 'For you + family + parents',
    lines: [
      'Upto ₹50k if all members < 60 yrs',
      'Upto ₹75k if any parent > 60 yrs',
      'Upto ₹1L if any member & parent > 60 yrs',
    ],
  },
];

const styles = StyleSheet.create({
  page: { padding: DIMENS.margin, gap: DIMENS.marginMedium },
  cards: { gap: DIMENS.marginMedium, paddingBottom: DIMENS.margin },
});

function Product({ product }: { product: SavingCard }) {
  const { contentTitle, messages, bullets, risk, returnValue = '', lockIn = '', nextScreen, nextScreenTitle } = product;
  return (
    <SavingsFrame>
      <TextView type={TextType.Headline4}>{contentTitle}</TextView>
      {messages.map((message) => (
        <TextView color={Color.Text3} key={message} type={TextType.Body}>
          {message}
        </TextView>
      ))}
      {bullets ? (
        <View>
          <Dots lines={bullets} />
        </View>
      ) : null}
      {risk ? <FiguresStrip lockIn={lockIn} returnValue={returnValue} risk={risk} /> : null}
      {nextScreen ? <LearnMore screenName={nextScreen} title={nextScreenTitle ?? ''} /> : null}
    </SavingsFrame>
  );
}

interface SectionProps {
  title: string;
  saving: string;
  text: string;
  children: ReactNode;
}

const Section = ({ title, saving, text, children }: SectionProps) => (
  <ScrollView contentContainerStyle={styles.page}>
    <TextView type={TextType.Body}>{title}</TextView>
    <TextView color={Color.Success} type={TextType.Headline2}>
      {saving}
    </TextView>
    <TextView color={Color.Text3} type={TextType.Body}>
      {text}
    </TextView>
    {children}
  </ScrollView>
);

/** All sections close when the user switches to another tab. */
function TaxSaving80C({ isVisible }: { isVisible: boolean }) {
  const [open, setOpen] = useState<string>();
  if (!isVisible && open) setOpen(undefined);
  return (
    <Section
      saving="Save ₹46,800"
      text="Invest a total of ₹1.5 Lakh in the following plans"
      title="Increase your in hand salary"
    >
      <TopPlanCard plan={{ packId: 96 }} />
      <TextView type={TextType.Headline4}>Other 80C options to save taxes</TextView>
      <View>
        {savingGroups.map(({ title, cards }) => (
          <Accordion
            key={title}
            onToggle={(isOpen) => setOpen(isOpen ? title : undefined)}
            open={open === title}
            title={title}
          >
            <View style={styles.cards}>
              {cards.map((product) => (
                <Product key={product.key} product={product} />
              ))}
            </View>
          </Accordion>
        ))}
      </View>
    </Section>
  );
}

const TaxSaving80D = () => (
  <Section saving="Save ₹23,400" text="Reduce upto ₹75,000 from your taxable income" title="Insure your loved ones">
    <SavingsFrame>
      <TextView type={TextType.Headline4}>Health Insurance and Checkup</TextView>
      <TextView color={Color.Text3} type={TextType.Body}>
        Claim following benefits on medical expenses
      </TextView>
      <Divider />
      {HEALTH.map(({ title, lines }) => (
        <View key={title}>
          <TextView type={TextType.Action}>{title}</TextView>
          <Dots lines={lines} />
        </View>
      ))}
    </SavingsFrame>
  </Section>
);

const TaxSaving80CCD = () => (
  <Section
    saving="Save ₹15,600"
    text="Reduce upto ₹50,000 from your taxable income"
    title="Get pension benefit of a Govt. job"
  >
    <Product product={NPS} />
  </Section>
);

/** Ways to save tax, by section of the law. */
export default function TaxSavingPlansScreen() {
  const navigation = useNavigation();
  const { tab: initialTab } = useParams<'TAX_SAVING_PLANS_ROUTE'>();
  const [tab, setTab] = useState([0, 1, 2].includes(Number(initialTab)) ? Number(initialTab) : 0);
  return (
    <Page>
      <Header elevated={false} onBackPress={navigation.goBack} showBackbutton title="Tax saving plans" />
      <TabPages
        onTab={setTab}
        pages={[
          { title: '80C', content: <TaxSaving80C isVisible={tab === 0} /> },
          { title: '80D', content: <TaxSaving80D /> },
          { title: '80CCD', content: <TaxSaving80CCD /> },
        ]}
        tab={tab}
      />
    </Page>
  );
}
