import type { ReactNode } from 'react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { store } from '@/platform/store';
import { settings } from '@/services/settings';
import { colorPalette } from '@/workflow/colorPalette';
import { Kestril, type KestrilProps } from '@/workflow/Kestril';
import { FilingWaiting } from './FilingWaiting';
import { handleRendererFunctions } from './functions/handleRendererFunctions';
import type { LoadedWorkflow } from './loadedWorkflow';

interface FilingRuntimeProps
  extends Pick<KestrilProps, 'initialRoute' | 'deviceInfo' | 'onCaughtError' | 'readsOnFocus'> {
  loaded: LoadedWorkflow;
  /** Header with the back button, shown while a canvas is loading. */
  header?: ReactNode;
}

/** Runs the filing workflow, as a screen or inside one. */
export function FilingRuntime({ loaded: { workflow, sid }, header, ...rest }: FilingRuntimeProps) {
  const navigation = useNavigation();
  return (
    <Kestril
      appRouteId={RouteNames.FILING_ROUTE}
      colorPalette={colorPalette}
      graphQlHeaders={{ sid }}
      graphQlHost={settings.FILING_GRAPHQL_API}
      introspectionResult={workflow.schema}
      loader={<FilingWaiting header={header} />}
      localStorage={store}
      navigation={navigation}
      rendererFunctionsHandler={handleRendererFunctions}
      sketchDetails={workflow.sketch}
      validationDetails={{ graphqlNode: 'user.baseEntity.validation.validationResult', isEnabled: true }}
      {...rest}
    />
  );
}
