import { View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { GENERIC_ERROR_IMAGE_URL } from '@/services/assets';
import { Button } from '@/ui/kit/Button';
import { Container } from '@/ui/kit/Container';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';
import { ImageView } from './ImageView';
import { useOfflineText } from './useOfflineText';

export interface GenericErrorPageProps {
  onBackPressed?: () => void;
  title?: string;
  message?: string;
  /** Adds a button that tries to load again. */
  onReload?: () => void;
}

/** A whole page for an error, with a way back and, if it may help, a button to try again. */
export function GenericErrorPage({ onBackPressed, title, message, onReload }: GenericErrorPageProps) {
  const offline = useOfflineText(onReload);
  return (
    <Container>
      <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
        <ImageView
          resizeMode="contain"
          source={{ uri: GENERIC_ERROR_IMAGE_URL }}
          style={{ width: 250, height: 250, flexShrink: 1 }}
        />
        <TextView style={{ marginTop: DIMENS.margin, textAlign: 'center' }} type={TextType.Action}>
          {title || 'We encountered an unexpected problem'}
        </TextView>
        <TextView
          accessibilityLiveRegion="polite"
          style={{ marginTop: DIMENS.smallMargin, textAlign: 'center' }}
          type={TextType.Body}
        >
          {message || (onReload && offline) || 'We are looking into it. You can go back and try again.'}
        </TextView>
        {onReload ? (
          <Button block={false} label="Try again" onPress={onReload} style={{ margin: 0, marginTop: DIMENS.margin }} />
        ) : null}
        <TextView
          accessibilityRole="button"
          color={Color.Primary}
          onPress={() => {
            recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Go back' } });
            onBackPressed?.();
          }}
          style={{ marginTop: DIMENS.margin }}
          type={TextType.Action}
        >
          Go back
        </TextView>
      </View>
    </Container>
  );
}
