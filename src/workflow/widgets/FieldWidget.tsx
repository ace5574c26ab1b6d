import { useSyncExternalStore } from 'react';
import { View } from 'react-native';
import { Icon, Input, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { addedUpIn, holdsOf, isDate } from '../fields';
import type { FieldComponent } from '../types';
import { Draw, fieldSpace, useDrawing, useExtraInfo, useStyle, type WidgetProps } from './Draw';
import { useErrorPlace } from './firstError';
import { DropDown } from './PickerWidget';

const keyboards = { Numeric: 'numeric', Email: 'email-address', Alphabetic: 'default' } as const;

/** The icon that opens and closes the list of the parts of a total. */
function ListIcon({ field }: { field: FieldComponent }) {
  const drawing = useDrawing();
  const { granularMode, table } = field;
  if (!granularMode || (table && granularMode.hasData)) return null;
  const { iconName } = table ? granularMode.expandedIcon : granularMode.collapsedIcon;
  return (
    <Touchable
      accessibilityLabel={`${table ? 'Hide' : 'Show'} the parts of ${field.title ?? 'this total'}`}
      aria-expanded={Boolean(table)}
      hitSlop={DIMENS.paddingMedium}
      onPress={() => void drawing.toggleList(field)}
      // No taller than the label beside it.
      style={{ alignSelf: 'flex-start', marginVertical: -3 }}
    >
      <Icon name={iconName} size={20} type="active" />
    </Touchable>
  );
}

/** The text of the field. It changes with the store, also with the parts of a total. */
function useShown(field: FieldComponent): string {
  const drawing = useDrawing();
  return useSyncExternalStore(
    (changed) => {
      const endings = [field, ...addedUpIn(field)].map(({ node }) => drawing.store.subscribe(node, changed));
      return () => {
        for (const end of endings) end();
      };
    },
    () => drawing.shown(field),
  );
}

function TextInputField({ component }: WidgetProps<'Field'>) {
  const drawing = useDrawing();
  const shown = useShown(component);
  const extraInfo = useExtraInfo(component);
  const { title, description, placeHolder, keyPadType, allCaps, attributes, rightComponent, errorText } = component;
  const isSecret = attributes?.textContentType === 'password';
  return (
    <Input
      autoCapitalize={allCaps ? 'characters' : isSecret || keyPadType === 'Email' ? 'none' : 'sentences'}
      autoCorrect={false}
      description={description}
      editable={!component.disabled}
      error={drawing.typed.has(component.node) ? undefined : errorText}
      expandButton={<ListIcon field={component} />}
      highlightOnError
      // The drawing formats dates itself.
      holds={isDate(component) ? 'exact' : holdsOf(component)}
      keyboardType={isDate(component) ? 'numeric' : keyPadType && keyboards[keyPadType]}
      label={title}
      onBlur={() => void drawing.blur(component)}
      onChangeText={(text) => void drawing.type(component, text)}
      placeholder={placeHolder}
      rightView={rightComponent && <Draw component={rightComponent} />}
      secureTextEntry={isSecret}
      showPlaceholder={!description}
      trackingData={{ extraInfo }}
      value={shown}
    />
  );
}

export function FieldWidget({ component }: WidgetProps<'Field'>) {
  const style = useStyle(component.style);
  const place = useErrorPlace(component);
  return (
    <View collapsable={false} ref={place} style={[{ gap: DIMENS.paddingMedium }, fieldSpace, style]}>
      {component.items ? (
        <DropDown component={component} items={component.items} />
      ) : (
        <TextInputField component={component} />
      )}
      {component.table && <Draw component={component.table} />}
    </View>
  );
}
