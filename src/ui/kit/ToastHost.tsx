import { useEffect, useId, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { VARIABLES } from '@/names/constants';
import { TextType } from '@/names/textTypes';
import { toast } from '@/platform/toast';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { useFreeInsets } from './safeArea';
import { TextView } from './TextView';
import { Touchable } from './Touchable';

const GROUND: Record<string, ColorToken> = {
  success: Color.Success,
  danger: Color.Error,
  warning: Color.Warning,
};

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  top: { justifyContent: 'flex-start' },
  bottom: { justifyContent: 'flex-end' },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    margin: DIMENS.margin,
    borderRadius: DIMENS.radius8,
    paddingHorizontal: DIMENS.padding30,
    paddingVertical: DIMENS.paddingMedium,
  },
  button: {
    height: VARIABLES.view.height75,
    justifyContent: 'center',
    borderLeftWidth: DIMENS.tinyPadding,
    borderLeftColor: '#4B5159',
    marginLeft: DIMENS.smallMargin,
    marginVertical: -DIMENS.paddingMedium,
    paddingLeft: DIMENS.padding,
  },
  buttonText: { textAlign: 'center', textDecorationLine: 'underline', textTransform: 'capitalize' },
});

/** Hosts from the root upwards. An open sheet covers the root, so the host that came last draws. */
let hosts: string[] = [];
const watchers = new Set<() => void>();

function changeHosts(next: string[]) {
  hosts = next;
  for (const watcher of [...watchers]) watcher();
}

function useIsTopHost(): boolean {
  const id = useId();
  const [isTop, setTop] = useState(false);
  useEffect(() => {
    const watch = () => setTop(hosts.at(-1) === id);
    watchers.add(watch);
    changeHosts([...hosts, id]);
    return () => {
      watchers.delete(watch);
      changeHosts(hosts.filter((host) => host !== id));
    };
  }, [id]);
  return isTop;
}

/** Draws the toast of the moment. The app's root holds one; an open sheet brings its own. */
export function ToastHost() {
  const theme = useTheme();
  const insets = useFreeInsets();
  const shown = useSyncExternalStore(toast.subscribe, toast.current, toast.current);
  const isTop = useIsTopHost();
  if (!shown || !isTop) return null;
  const { text, type, position = 'bottom', buttonText, bottomOffset = DIMENS.smallMargin } = shown;
  const backgroundColor = shown.backgroundColor ?? theme[(type && GROUND[type]) || Color.ConrastBG];
  const edge =
    position === 'bottom' ? { marginBottom: bottomOffset + insets.bottom } : { marginTop: DIMENS.margin + insets.top };
  return (
    <View style={[styles.layer, position === 'bottom' ? styles.bottom : styles.top]}>
      <View accessibilityLiveRegion="polite" accessibilityRole="alert" style={[styles.box, { backgroundColor }, edge]}>
        <TextView color={Color.ContrastText} style={{ flex: 1 }} type={TextType.Subtitle2}>
          {text}
        </TextView>
        {buttonText ? (
          <Touchable darkBackground onPress={() => toast.close('user')} style={styles.button}>
            <TextView color={Color.ContrastText} style={styles.buttonText} type={TextType.Subtitle2}>
              {buttonText}
            </TextView>
          </Touchable>
        ) : null}
      </View>
    </View>
  );
}
