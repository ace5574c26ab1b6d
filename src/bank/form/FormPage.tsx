import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { Page } from '@/ui/widgets/Page';

interface Props {
  /** In place of the stack's own header. */
  head?: ReactNode;
  /** Between the fields. */
  gap?: number;
  children: ReactNode;
  /** The bar with the button. It stays visible above the keyboard. */
  foot: ReactNode;
}

const styles = StyleSheet.create({ page: { flex: 1 }, form: { padding: DIMENS.padding } });

/** A form that scrolls, with its button below. */
export const FormPage = ({ head, gap = DIMENS.fieldMargin, children, foot }: Props) => (
  <Page>
    <View style={styles.page}>
      {head}
      <ScrollView contentContainerStyle={[styles.form, { gap }]}>{children}</ScrollView>
      {foot}
    </View>
  </Page>
);
