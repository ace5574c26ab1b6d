import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Loader, TextView } from '@/ui/kit';
import { BottomSheetLoader } from '@/ui/widgets/BottomSheetLoader';
import { ErrorLoading } from '@/ui/widgets/ErrorLoading';
import { ErrorLoadingPage } from '@/ui/widgets/ErrorLoadingPage';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';

export const Failures = () => (
  <>
    <BottomSheetLoader loadingType="loading" message="Saving details" />
    <View>
      <ErrorLoading />
    </View>
    <View style={{ height: 560 }}>
      <ErrorLoadingPage />
    </View>
    <View style={{ height: 440 }}>
      <GenericErrorPage />
    </View>
    <View style={{ height: 160 }}>
      <Loader />
    </View>
    <View style={{ height: 320 }}>
      <Loader lottieLoader>
        <TextView color={Color.Text2} style={{ textAlign: 'center' }} type={TextType.Subtitle1}>
          {'Hold on!\nYour order is being placed'}
        </TextView>
      </Loader>
    </View>
  </>
);
