import { Suspense } from 'react';
import { Text, View } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { findRoute } from './routes';

/** Stands behind every route name: the screen that a feature gives for it, under the stack's header if it wants one. */
export function RouteScreen() {
  const { name } = useNavigation().route;
  const params = useParams();
  const found = findRoute(name);
  if (!found) return <UnbuiltScreen name={name} />;
  const { title, Screen } = found;
  return (
    <>
      {title !== undefined && <Text>{typeof title === 'string' ? title : title(params)}</Text>}
      <Suspense fallback={null}>
        <Screen />
      </Suspense>
    </>
  );
}

function UnbuiltScreen({ name }: { name: string }) {
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
      <Text>{name}</Text>
    </View>
  );
}
