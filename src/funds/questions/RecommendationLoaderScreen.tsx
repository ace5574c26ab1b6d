import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { IS_QUESTIONARE_DONE } from '@/names/storageKeys';
import { TextType } from '@/names/textTypes';
import { storeData } from '@/services/storage';
import { Drawing } from '@/ui/illustrations/Drawing';
import { Container, TextView } from '@/ui/kit';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { recommendedFor } from './questions';

export interface RecommendationLoaderParams {
  /** The sum of the points of all answers. */
  score: number;
}

const SHOWN_MS = 1000;

const styles = StyleSheet.create({
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: DIMENS.largeMargin },
  text: { textAlign: 'center' },
});

/**
 * Stores the recommended fund type, so that the user need not answer again, and opens its funds unless the user has
 * left meanwhile.
 */
export default function RecommendationLoaderScreen() {
  const navigation = useNavigation();
  const { score } = useParams<'RECOMMENDATION_LOADER_SCREEN'>();
  useEffect(() => {
    const fundType = recommendedFor(score);
    storeData(IS_QUESTIONARE_DONE, JSON.stringify(fundType)).catch(console.warn);
    const goOn = () => navigation.replace(RouteNames.MF_CATEGORY_LISTING_SCREEN, { fundType });
    const timer = setTimeout(() => navigation.whenFocused(goOn), SHOWN_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <Container>
      <AppStatusBar />
      <LiveRegion style={styles.centred}>
        <Drawing name="new-fund" width={160} />
        <TextView style={styles.text} type={TextType.Headline2}>
          Generating Fund Recommendations
        </TextView>
      </LiveRegion>
    </Container>
  );
}
