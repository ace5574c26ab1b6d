import { useEffect } from 'react';
import { View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { AUTH_KEY } from '@/names/storageKeys';
import { retrieveData } from '@/services/storage';

export function Authenticate() {
  const navigation = useNavigation();
  useEffect(() => {
    retrieveData(AUTH_KEY).then((token) => navigation.navigate(token ? RouteNames.APP_ROUTE : RouteNames.AUTH_ROUTE));
  }, [navigation]);
  return <View />;
}
