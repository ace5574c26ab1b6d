import { View } from 'react-native';
import { Loader } from '@/ui/kit';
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
  </>
);
