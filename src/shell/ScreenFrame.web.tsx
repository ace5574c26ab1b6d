import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';

const styles = StyleSheet.create({ frame: { flex: 1 } });

/**
 * Holds one screen. While another covers it, it is neither drawn nor reached by keyboard or screen reader, but it
 * keeps its size: a long list would lose its place, and draw every row.
 */
export function ScreenFrame({ children }: { children: ReactNode }) {
  const navigation = useNavigation();
  const frame = useRef<View>(null);
  useEffect(() => {
    const show = (visibility: 'hidden' | 'visible') => {
      if (frame.current) (frame.current as unknown as HTMLElement).style.visibility = visibility;
    };
    const covered = navigation.addListener('didBlur', () => show('hidden'));
    const back = navigation.addListener('willFocus', () => show('visible'));
    return () => {
      covered.remove();
      back.remove();
    };
  }, [navigation]);
  return (
    <View ref={frame} style={styles.frame}>
      {children}
    </View>
  );
}
