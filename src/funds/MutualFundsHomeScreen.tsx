import { View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { Button, Container, Header } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

/** The Mutual Funds tab, also a screen of its own. */
export function MutualFundsHomeScreen({ inTab = false }: { inTab?: boolean }) {
  const navigation = useNavigation();
  return (
    <Container paddingHorizontal={0} paddingVertical={0}>
      <Header elevated={false} onBackPress={navigation.goBack} showBackbutton={!inTab} title="Mutual Funds" />
      <View style={{ padding: DIMENS.margin }}>
        <Button
          label="Explore funds"
          onPress={() => navigation.navigate(RouteNames.EXPLORE_ROUTE)}
          style={{ margin: 0 }}
        />
      </View>
    </Container>
  );
}
