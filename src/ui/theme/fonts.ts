import { Inter_400Regular } from '@expo-google-fonts/inter/400Regular';
import { Inter_500Medium } from '@expo-google-fonts/inter/500Medium';
import { Nunito_400Regular } from '@expo-google-fonts/nunito/400Regular';
import { Nunito_600SemiBold } from '@expo-google-fonts/nunito/600SemiBold';
import { Nunito_700Bold } from '@expo-google-fonts/nunito/700Bold';
import { loadAsync } from 'expo-font';
import { useEffect, useState } from 'react';

/** The faces that nearly every screen draws with. Rarer ones are loaded by the screens that use them. */
export const loadFonts = () =>
  loadAsync({
    'Nunito-Regular': Nunito_400Regular,
    'Nunito-SemiBold': Nunito_600SemiBold,
    'Nunito-Bold': Nunito_700Bold,
  });

/** The second family, for the few texts that use it: loads with them, and redraws them once it is there. */
export function useInterFonts(): void {
  const [, setLoaded] = useState(false);
  useEffect(() => {
    loadAsync({ 'Inter-Regular': Inter_400Regular, 'Inter-Medium': Inter_500Medium })
      .then(() => setLoaded(true))
      .catch(console.warn);
  }, []);
}
