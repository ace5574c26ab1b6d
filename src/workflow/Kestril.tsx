import { type ReactNode, useEffect, useMemo, useRef, useSyncExternalStore } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useOnReturn, usePollWhile } from '@/api/onReturn';
import { inFlight } from '@/app/inFlight/inFlight';
import { useBackButton } from '@/app/navigation/useBackButton';
import { Color } from '@/names/colors';
import type { RouteName } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import type { TextStore } from '@/platform/store/types';
import { toast } from '@/platform/toast';
import { createEventBus } from '@/services/eventBus';
import { Spinner, TextView } from '@/ui/kit';
import { useFootBar } from '@/ui/kit/footBars';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { ScrollView } from '@/ui/kit/ScrollView';
import { useRemainingInsets } from '@/ui/kit/safeArea';
import { useIsSlow } from '@/ui/kit/useIsSlow';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { Waiting } from '@/ui/widgets/QueryView';
import { TextPlaceholder } from '@/ui/widgets/TextPlaceholder';
import { findComponent } from './components';
import type { Host } from './host';
import { type InitialRoute, Runtime } from './runtime';
import { Schema } from './schema';
import { senderTo } from './sender';
import { showToast } from './showToast';
import type { Component, Key, RendererFunctionsHandler, Workflow } from './types';
import { CanvasProvider, type ColorPalette, Draw, DrawAll, fieldSpace } from './widgets/Draw';
import { FirstErrorProvider, useFirstErrorInSight } from './widgets/firstError';
import { Scrolls } from './widgets/LongList';

/** After this time, a note says what the user waits for. Mostly it has happened before. */
const NOTE_MS = 700;

const styles = StyleSheet.create({
  rest: { flex: 1 },
  content: { padding: DIMENS.padding, gap: DIMENS.margin },
  field: { gap: DIMENS.smallMargin, marginVertical: fieldSpace.marginVertical },
  box: { height: DIMENS.actionableHeight },
  card: { height: 88, borderRadius: DIMENS.radius8 },
  // Without a height of its own, it moves nothing when it appears.
  behind: { height: 0, overflow: 'visible', alignItems: 'center', justifyContent: 'flex-end' },
  note: {
    // On phones, only an absolute view gets its size in a parent without a height.
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.mediumMargin,
    marginBottom: DIMENS.mediumMargin,
    paddingVertical: DIMENS.mediumMargin,
    paddingHorizontal: DIMENS.paddingMedium,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius8,
  },
});

export interface KestrilProps {
  /** The workflow with all its canvases. */
  sketchDetails: Workflow;
  /** Canvas to begin with, alone or with data for it; the workflow's first one when absent. */
  initialRoute?: InitialRoute;
  /** The filing schema's answer to the introspection query. */
  introspectionResult: unknown;
  graphQlHost: string;
  graphQlHeaders: { [name: string]: string };
  colorPalette: ColorPalette;
  localStorage?: Pick<TextStore, 'get' | 'set' | 'remove'>;
  navigation: Host['navigation'];
  /** Route that is pushed, with {`initialRoute`: its name}, for a canvas on a route of its own. */
  appRouteId: RouteName;
  rendererFunctionsHandler: RendererFunctionsHandler;
  readsOnFocus?: Host['readsOnFocus'];
  /** Shown while a canvas is read that has no header of its own. */
  loader: ReactNode;
  validationDetails?: { graphqlNode: Key; isEnabled: boolean };
  onCaughtError?: (error: Error, message: string) => void;
  deviceInfo?: { height: number; width: number };
}

/** Cards and texts that wait for a save. A button shows that itself. */
const isTapped = ({ isBusy, componentType }: Component) =>
  isBusy === true && (componentType === 'View' || componentType === 'SimpleCard');

/** Sheets and loaders, which show the wait themselves. */
const showsWait = ({ isHidden, componentType }: Component) =>
  !isHidden && (componentType === 'BottomSheet' || componentType === 'Loader');

/** One runtime for each workflow. It always uses the newest props. */
function useRuntime(props: KestrilProps): Runtime {
  const window = useWindowDimensions();
  const { sketchDetails, introspectionResult } = props;
  const latest = useRef(props);
  latest.current = props;
  const runtime = useMemo(() => {
    const host: Host = {
      workflow: sketchDetails,
      schema: new Schema(introspectionResult, (error) => latest.current.onCaughtError?.(error, error.message)),
      send: (request) => senderTo(latest.current.graphQlHost, latest.current.graphQlHeaders)(request),
      get navigation() {
        return latest.current.navigation;
      },
      appRouteId: props.appRouteId,
      width: window.width,
      rendererFunctionsHandler: (...call) => latest.current.rendererFunctionsHandler(...call),
      onCaughtError: (...report) => latest.current.onCaughtError?.(...report),
      toast: (text, about) => showToast(text, { about }),
      dismissToast: toast.dismiss,
      inFlight,
      localStorage: props.localStorage,
      validationDetails: props.validationDetails,
      readsOnFocus: props.readsOnFocus,
    };
    return new Runtime(host, props.initialRoute);
  }, [sketchDetails, introspectionResult]);
  runtime.host.width = props.deviceInfo?.width ?? window.width;
  return runtime;
}

/** Draws the canvases of a workflow, one after the other, on the route that it stands on. */
export function Kestril(props: KestrilProps) {
  const runtime = useRuntime(props);
  const theme = useTheme();
  const { top } = useRemainingInsets();
  const { initialRoute, colorPalette, loader } = props;
  const isFirst = useRef(true);
  useEffect(() => runtime.mount(initialRoute), [runtime]);
  // The app may return to an open route and ask it for another canvas.
  useEffect(() => {
    if (!isFirst.current) void runtime.open(initialRoute);
    isFirst.current = false;
  }, [JSON.stringify(initialRoute)]);

  useOnReturn(() => runtime.bringUpToDate());
  useBackButton(() => runtime.backToTyped());

  const { isLoading, isForm, isBehind, hasReadFailed, drawing, canvas } = useSyncExternalStore(
    runtime.display.subscribe,
    runtime.display.getView,
  );
  usePollWhile(hasReadFailed);
  const value = useMemo(() => drawing && { drawing, palette: colorPalette }, [drawing, colorPalette]);
  const isLongBehind = useIsSlow(isBehind, NOTE_MS);
  const isSaving = Boolean(drawing?.taps.busy.length && findComponent(canvas, isTapped));
  const isLongSaving = useIsSlow(isSaving && !canvas?.components.some(showsWait), NOTE_MS);
  if (!value || !canvas) return loader;
  return (
    <CanvasProvider value={value}>
      <View style={{ flex: 1, backgroundColor: theme[Color.BG] }}>
        {canvas.header ? <Draw component={canvas.header} /> : <View style={{ height: top }} />}
        <Body
          components={canvas.components}
          key={canvas.name}
          note={isLongBehind ? 'Adding your last change to these figures…' : isLongSaving && 'Saving your last change…'}
          waiting={isLoading ? <CanvasShapes areFields={isForm} /> : undefined}
        />
      </View>
    </CanvasProvider>
  );
}

/** Lies over the page without moving anything, and lets through taps on what is below it. */
function Note({ text }: { text: string }) {
  const theme = useTheme();
  return (
    <View pointerEvents="none" style={styles.behind}>
      <LiveRegion style={[styles.note, { backgroundColor: theme[Color.BG4], borderColor: theme[Color.Border2] }]}>
        <Spinner isSilent />
        <TextView type={TextType.Tag}>{text}</TextView>
      </LiveRegion>
    </View>
  );
}

/** Placeholders for the page's fields or cards. */
export const CanvasShapes = ({ areFields = false }: { areFields?: boolean }) => (
  <Waiting>
    <View accessibilityLabel="Loading" accessibilityRole="progressbar" style={styles.content}>
      {[1, 2, 3, 4].map((place) =>
        areFields ? (
          <View key={place} style={styles.field}>
            <TextPlaceholder type={TextType.Tag} width={120} />
            <Placeholder style={styles.box} />
          </View>
        ) : (
          <Placeholder key={place} style={styles.card} />
        ),
      )}
    </View>
  </Waiting>
);

interface BodyProps {
  components: Component[];
  note: string | false;
  /** Shown in place of the content until that is read. */
  waiting: ReactNode;
}

function Body({ components, note, waiting }: BodyProps) {
  const theme = useTheme();
  const { bottom } = useRemainingInsets();
  const foot = useFootBar();
  const footer = components.filter(({ isfooter, isHidden }) => isfooter && !isHidden);
  const scrolls = useMemo(() => createEventBus<void>(), []);
  const { page, content, show } = useFirstErrorInSight(!waiting);
  return (
    <>
      {waiting ? (
        <View style={styles.rest}>{waiting}</View>
      ) : (
        <ScrollView onScroll={() => scrolls.notifyChanged()} ref={page} scrollEventThrottle={100} style={styles.rest}>
          <View collapsable={false} ref={content} style={styles.content}>
            <FirstErrorProvider value={show}>
              <Scrolls value={scrolls}>
                <DrawAll components={components.filter(({ isfooter }) => !isfooter)} />
              </Scrolls>
            </FirstErrorProvider>
          </View>
        </ScrollView>
      )}
      {note && <Note text={note} />}
      {footer.length ? (
        <View
          aria-hidden={Boolean(waiting)}
          pointerEvents={waiting ? 'none' : 'auto'}
          ref={foot}
          style={{
            gap: DIMENS.mediumMargin,
            padding: DIMENS.paddingMedium,
            paddingHorizontal: DIMENS.padding,
            paddingBottom: DIMENS.paddingMedium + bottom,
            borderTopWidth: 1,
            borderTopColor: theme[Color.Border1],
            backgroundColor: theme[Color.BG4],
          }}
        >
          <DrawAll components={footer} />
        </View>
      ) : (
        <View style={{ height: bottom }} />
      )}
    </>
  );
}
