import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import type { BlockProps } from '../types';
import { BlockHeading } from './Texts';

const styles = StyleSheet.create({
  list: { gap: DIMENS.smallMargin },
  row: { flexDirection: 'row', gap: DIMENS.mediumMargin },
  texts: { flex: 1 },
  nested: { marginLeft: DIMENS.margin },
});

interface LineProps {
  mark: string;
  title?: string | null;
  description?: string | null;
  isNested?: boolean;
}

function Line({ mark, title, description, isNested = false }: LineProps) {
  return (
    <View style={[styles.row, isNested && styles.nested]}>
      <TextView color={Color.Text2} type={TextType.Body}>
        {mark}
      </TextView>
      <View style={styles.texts}>
        {title ? <TextView type={TextType.Action}>{title}</TextView> : null}
        {description ? (
          <TextView color={Color.Text2} type={TextType.Body}>
            {description}
          </TextView>
        ) : null}
      </View>
    </View>
  );
}

export function Bullets({ component }: BlockProps) {
  return (
    <View style={styles.list}>
      <BlockHeading component={component} />
      {component.bullets?.map((bullet, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: bullets have no id
        <View key={index} style={styles.list}>
          <Line description={bullet?.description} mark="•" title={bullet?.title} />
          {bullet?.nestedBullets?.map((text) => (
            <Line description={text} isNested key={text} mark="○" />
          ))}
        </View>
      ))}
    </View>
  );
}

export function Points({ component, boldPoints = true }: BlockProps & { boldPoints?: boolean }) {
  const type = boldPoints ? TextType.Headline4 : TextType.Body;
  return (
    <View style={styles.list}>
      <BlockHeading component={component} />
      {component.points?.map((point, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: points have no id
        <View key={index} style={styles.row}>
          <TextView type={type}>{`${index + 1}.`}</TextView>
          <View style={[styles.texts, styles.list]}>
            {point?.title ? <TextView type={type}>{point.title}</TextView> : null}
            {point?.bullets?.map((bullet, bulletIndex) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: bullets have no id
              <Line description={bullet?.description} key={bulletIndex} mark="•" title={bullet?.title} />
            ))}
          </View>
        </View>
      ))}
    </View>
  );
}
