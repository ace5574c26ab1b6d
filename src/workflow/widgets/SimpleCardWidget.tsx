import { View } from 'react-native';
import { TextType } from '@/names/textTypes';
import { Card, TextView } from '@/ui/kit';
import { CardIcon } from '@/ui/kit/Card';
import { DIMENS } from '@/ui/theme/dimens';
import type { IconComponent, TextComponent } from '../types';
import { DrawAll, isTappable, useDrawing, useExtraInfo, useStyle, type WidgetProps } from './Draw';
import { useErrorPlace } from './firstError';

/** The text of a title. A card draws the pieces of a text (`subTexts`) as one text. */
const textOf = (text: string | TextComponent | undefined): string | undefined =>
  typeof text === 'object' ? (text.subTexts?.map(textOf).join('') ?? text.value) : text;
const iconOf = (icon: string | IconComponent | undefined) =>
  typeof icon === 'object' ? { iconName: icon.iconName, iconRole: icon.iconType } : { iconName: icon };

/** Padding of a plain card with an icon, so that the icon is aligned with those of other cards. */
const paddingWithIcon = DIMENS.mediumPadding + DIMENS.margin10;

export function SimpleCardWidget({ component }: WidgetProps<'SimpleCard'>) {
  const drawing = useDrawing();
  const extraInfo = useExtraInfo(component);
  const style = useStyle(component.style);
  const { attributes, icon, components = [], trackingData, errorText, disabled } = component;
  const place = useErrorPlace(component);
  const [title, subtitle] = [textOf(component.title), textOf(component.subtitle)];
  const press = isTappable(component) && !disabled ? () => void drawing.press(component) : undefined;
  const isPlain = !attributes?.type;
  const { iconName, iconRole } = iconOf(icon);
  return (
    <Card
      error={errorText}
      icon={iconName}
      iconRole={iconRole}
      onPress={press}
      padding={isPlain ? (iconName ? paddingWithIcon : DIMENS.paddingMedium) : undefined}
      shouldRecordEvent={Boolean(trackingData)}
      style={style}
      subTitle={subtitle}
      title={title}
      trackingData={{ extraInfo }}
      type={attributes?.type}
    >
      {isPlain ? (
        <View
          collapsable={false}
          ref={place}
          style={{ flexDirection: 'row', alignItems: 'center', gap: DIMENS.margin }}
        >
          {iconName ? <CardIcon name={iconName} role={iconRole} /> : null}
          <View style={{ flex: 1, gap: DIMENS.mediumMargin }}>
            {title ? <TextView type={TextType.Headline4}>{title}</TextView> : null}
            {subtitle ? <TextView type={TextType.Subtitle3}>{subtitle}</TextView> : null}
            <DrawAll components={components} />
          </View>
        </View>
      ) : (
        DrawAll({ components })
      )}
    </Card>
  );
}
