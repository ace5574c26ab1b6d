import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { ShadowView, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Page } from '@/ui/widgets/Page';

interface NotificationItemProps {
  title: string;
  text: string;
  date: string;
}

const styles = StyleSheet.create({
  list: { padding: DIMENS.padding, gap: DIMENS.margin },
  card: { borderRadius: DIMENS.radius8, padding: DIMENS.paddingMedium, gap: DIMENS.smallMargin },
  head: { flexDirection: 'row', gap: DIMENS.mediumMargin },
  title: { flex: 1 },
  date: { textAlign: 'right' },
});

function NotificationItem({ title, text, date }: NotificationItemProps) {
  const theme = useTheme();
  return (
    <ShadowView opacity={0.12}>
      <View style={[styles.card, { backgroundColor: theme[Color.BG3] }]}>
        <View style={styles.head}>
          <TextView style={styles.title} type={TextType.H3}>
            {title}
          </TextView>
          <TextView color={Color.Text3} style={styles.date} type={TextType.Body2}>
            {date}
          </TextView>
        </View>
        <TextView color={Color.Text3} type={TextType.Body2}>
          {text}
        </TextView>
      </View>
    </ShadowView>
  );
}

/** The server has no list of notifications yet, so all rows show the same text for new investors. */
const ITEMS = Array.from({ length: 10 }, (_, place) => ({
  place,
  title: 'Complete your KYC Process',
  text: 'Upload necessary documents and complete your KYC Process to enable your investment',
  date: '12 May',
}));

export default function Notifications() {
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.list} showsVerticalScrollIndicator={false}>
        {ITEMS.map(({ place, ...item }) => (
          <NotificationItem key={place} {...item} />
        ))}
      </ScrollView>
    </Page>
  );
}
