import { useState } from 'react';
import { View } from 'react-native';
import { TextView } from '@/ui/kit';
import { LoadingBar } from '@/ui/widgets/LoadingBar';
import { SignedInPage } from '@/ui/widgets/SignedInPage';
import { Exhibit } from './Exhibit';

export function WebPage() {
  const [addresses, setAddresses] = useState<string[]>([]);
  return (
    <>
      <Exhibit is="SignedInPage, with the addresses that its caller is told">
        <View style={{ height: 160 }}>
          <SignedInPage
            onRequest={(address) => {
              const { pathname } = new URL(address);
              setAddresses((before) => [...before, pathname]);
              return pathname !== '/web-page/plan';
            }}
            uri={`${location.origin}/web-page/start`}
          />
        </View>
        <TextView testID="told">{addresses.join(' ')}</TextView>
      </Exhibit>
      <Exhibit is="LoadingBar">
        <View style={{ height: 3 }}>
          <LoadingBar />
        </View>
      </Exhibit>
    </>
  );
}
