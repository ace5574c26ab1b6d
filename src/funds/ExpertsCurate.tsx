import { StyleSheet, View } from 'react-native';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { Page } from '@/ui/widgets/Page';
import { type Bullet, investmentPlans, type Plan } from './investmentPlans';

const styles = StyleSheet.create({
  plan: { padding: DIMENS.margin },
  description: { marginVertical: DIMENS.mediumMargin },
  pointTitle: { marginTop: DIMENS.margin },
  bullet: { flexDirection: 'row', marginTop: DIMENS.margin, marginLeft: DIMENS.margin, gap: DIMENS.margin },
  bulletText: { flex: 1 },
  closing: { marginTop: DIMENS.margin, marginHorizontal: DIMENS.margin },
});

const BulletRow = ({ title, description }: Bullet) => (
  <View style={styles.bullet}>
    <TextView type={TextType.Body2}>•</TextView>
    <View style={styles.bulletText}>
      {title ? <TextView type={TextType.Body2}>{title}</TextView> : null}
      <TextView type={TextType.Body2}>{description}</TextView>
    </View>
  </View>
);

const PlanSection = ({ title, description, points = [], description02 }: Plan) => (
  <View style={styles.plan}>
    <TextView type={TextType.Title4}>{title}</TextView>
    {description ? (
      <TextView style={styles.description} type={TextType.Body2}>
        {description}
      </TextView>
    ) : null}
    {points.map((point) => (
      <View key={point.title ?? ''}>
        {point.title ? (
          <TextView style={styles.pointTitle} type={TextType.H2}>
            {point.title}
          </TextView>
        ) : null}
        {point.bullets?.map((bullet) => (
          <BulletRow key={bullet.description} {...bullet} />
        ))}
      </View>
    ))}
    {description02 ? (
      <TextView style={styles.closing} type={TextType.Body2}>
        {description02}
      </TextView>
    ) : null}
  </View>
);

/** How the app's experts build the ready-made plans. */
export default function ExpertsCurate() {
  return (
    <Page>
      <ScrollView showsVerticalScrollIndicator={false}>
        {investmentPlans.map((plan) => (
          <PlanSection key={plan.title} {...plan} />
        ))}
      </ScrollView>
    </Page>
  );
}
