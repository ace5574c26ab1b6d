import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Line } from 'react-native-svg';
import { Color, type ColorToken } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Button } from '@/ui/kit/Button';
import { Icon } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

export interface Step {
  /** A future step has an empty circle, "radiobox-blank". */
  icon: string;
  color: ColorToken;
  title: string;
  /** The icon's colour by default. */
  titleColor?: ColorToken;
  titleType?: TextType;
  /** Small, right below the title: a date. */
  caption?: string | null;
  text?: string | null;
  textColor?: ColorToken;
  /** Only for the step in which the user has to do something. */
  action?: { label: string; onPress: () => void; isOutlined?: boolean };
  /** Further content of the step. */
  children?: ReactNode;
}

export interface StepsDownProps {
  steps: readonly Step[];
  iconSize?: number;
  /** The line between two steps. By default it has the colour of the step above it. `dashes` are in pixels. */
  line?: { color?: ColorToken; width?: number; dashes?: readonly [dash: number, gap: number] };
}

const styles = StyleSheet.create({
  step: { flexDirection: 'row', gap: DIMENS.margin },
  left: { alignItems: 'center', gap: DIMENS.smallMargin },
  line: { flex: 1, marginBottom: DIMENS.smallMargin },
  right: { flex: 1, gap: 2 },
  apart: { paddingBottom: DIMENS.largeMargin },
  action: { marginTop: DIMENS.mediumMargin },
  button: { margin: 0, alignSelf: 'flex-start' },
});

/** The line from one step to the next. */
export function Connector({
  color,
  width = 2,
  dashes,
}: { color: ColorToken } & Omit<NonNullable<StepsDownProps['line']>, 'color'>) {
  const theme = useTheme();
  if (!dashes) return <View style={[styles.line, { width, backgroundColor: theme[color] }]} />;
  return (
    <View style={[styles.line, { width }]}>
      <Svg aria-hidden height="100%" style={[StyleSheet.absoluteFill]} width={width}>
        <Line
          stroke={theme[color]}
          strokeDasharray={[...dashes]}
          strokeWidth={width}
          x1={width / 2}
          x2={width / 2}
          y1="0"
          y2="100%"
        />
      </Svg>
    </View>
  );
}

/** The history and the next steps of something, such as an order, one below the other. */
export function StepsDown({ steps, iconSize = 24, line = { color: Color.Border2 } }: StepsDownProps) {
  return (
    <View role="list">
      {steps.map((step, index) => {
        const {
          icon,
          color,
          title,
          titleColor = color,
          titleType = TextType.Action,
          caption,
          text,
          textColor = Color.Text2,
          action,
        } = step;
        const isLast = index === steps.length - 1;
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: a step is identified by its index
          <View key={index} role="listitem" style={styles.step}>
            <View style={[styles.left, { minWidth: iconSize }]}>
              <Icon color={color} name={icon} size={iconSize} />
              {isLast ? null : <Connector {...line} color={line.color ?? color} />}
            </View>
            <View style={[styles.right, !isLast && styles.apart]}>
              <TextView color={titleColor} type={titleType}>
                {title}
              </TextView>
              {caption ? (
                <TextView color={titleColor === Color.Error ? Color.Error : Color.Text1} type={TextType.Tag}>
                  {caption}
                </TextView>
              ) : null}
              {text ? (
                <TextView color={textColor} type={TextType.Body}>
                  {text}
                </TextView>
              ) : null}
              {step.children}
              {action ? (
                <View style={styles.action}>
                  <Button
                    block={false}
                    label={action.label}
                    mode={action.isOutlined ? 'outlined' : 'contained'}
                    onPress={action.onPress}
                    small
                    style={styles.button}
                    trackPress={false}
                  />
                </View>
              ) : null}
            </View>
          </View>
        );
      })}
    </View>
  );
}
