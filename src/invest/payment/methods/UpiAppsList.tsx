import { Image } from 'expo-image';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { LoadingIndicator } from '@/ui/widgets/LoadingIndicator';
import { TouchableV2 } from '@/ui/widgets/TouchableV2';
import type { UpiApp } from './upiApps';

const TILE = 80;
const IN_A_ROW = 4;

const styles = StyleSheet.create({
  none: { height: 75, justifyContent: 'center' },
  list: { flexDirection: 'row', flexWrap: 'wrap', marginTop: DIMENS.marginMedium },
  tile: { width: TILE, alignItems: 'center', paddingVertical: DIMENS.mediumPadding },
  circle: {
    width: 48,
    height: 48,
    borderRadius: DIMENS.largePadding,
    borderWidth: DIMENS.borderWidth,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: DIMENS.smallMargin,
  },
  icon: { width: 24, height: 24 },
  mark: { position: 'absolute', top: DIMENS.smallMargin, right: 11, borderRadius: DIMENS.radius12 },
});

/** The phone may return the icon as bare base64. */
const pictureOf = (icon: string) => (/^(https?|data):/.test(icon) ? icon : `data:image/png;base64,${icon}`);

function Tile({ app, isSelected, onPress }: { app: UpiApp; isSelected: boolean; onPress: () => void }) {
  const theme = useTheme();
  const { width } = useWindowDimensions();
  const margin = Math.floor((width - 2 * DIMENS.margin - IN_A_ROW * TILE) / (2 * IN_A_ROW));
  return (
    <TouchableV2
      accessibilityRole="radio"
      aria-checked={isSelected}
      onPress={onPress}
      style={[styles.tile, { marginHorizontal: Math.max(0, margin) }]}
    >
      <View style={[styles.circle, { borderColor: theme[isSelected ? Color.Primary : Color.Border1] }]}>
        {app.iconBase64 ? (
          <Image accessibilityLabel="" source={{ uri: pictureOf(app.iconBase64) }} style={styles.icon} />
        ) : null}
      </View>
      <TextView
        color={isSelected ? Color.Primary : Color.Text1}
        numberOfLines={2}
        style={{ textAlign: 'center' }}
        type={TextType.Tag}
      >
        {app.appName}
      </TextView>
      {isSelected ? (
        <View style={[styles.mark, { backgroundColor: theme[Color.BG] }]}>
          <Icon name="checkedbox-rounded" size={20} type="active" />
        </View>
      ) : null}
    </TouchableV2>
  );
}

interface UpiAppsListProps {
  /** Undefined while the phone is being asked. */
  apps: UpiApp[] | undefined;
  selectedAppId: string | undefined;
  onUpiAppSelected: (app: UpiApp) => void;
}

export function UpiAppsList({ apps, selectedAppId, onUpiAppSelected }: UpiAppsListProps) {
  if (!apps) return <LoadingIndicator />;
  if (apps.length === 0) {
    return (
      <View style={styles.none}>
        <TextView color={Color.Error} style={{ textAlign: 'center' }} type={TextType.Tag}>
          No supported UPI apps found the device. Please try other payment methods
        </TextView>
      </View>
    );
  }
  return (
    <View style={styles.list}>
      {apps.map((app) => (
        <Tile
          app={app}
          isSelected={app.packageName === selectedAppId}
          key={app.packageName}
          onPress={() => onUpiAppSelected(app)}
        />
      ))}
    </View>
  );
}
