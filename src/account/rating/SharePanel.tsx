import { StyleSheet, View } from 'react-native';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { remoteConfig } from '@/services/remoteConfig';
import { Input, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { StarRow } from '@/ui/widgets/StarRow';
import { type SocialApp, SocialShareButton } from './SocialShareButton';
import { shareMessage, shareWithFriends } from './shareWithFriends';

const APPS: SocialApp[] = ['whatsapp', 'twitter', 'facebook'];

const styles = StyleSheet.create({
  panel: { alignItems: 'center', gap: DIMENS.margin, padding: DIMENS.padding },
  text: { textAlign: 'center' },
  field: { alignSelf: 'stretch' },
  apps: { flexDirection: 'row', alignSelf: 'stretch', gap: DIMENS.mediumMargin },
  app: { flex: 1 },
});

interface SharePanelProps {
  /**
   * Undefined until the user edits the message. The parent keeps it, since the content of a sheet unmounts while
   * another screen covers it.
   */
  typed: string | undefined;
  onTyped: (message: string) => void;
  triggerPoint: string;
  onShared: () => void;
}

/** Lets the user recommend the app to friends, in a message that they can edit. */
export function SharePanel({ typed, onTyped, triggerPoint, onShared }: SharePanelProps) {
  const { appShareConfig } = remoteConfig();
  const message = typed ?? shareMessage(appShareConfig);
  const shareTo = async (app: SocialApp) => {
    recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: app, triggerPoint } });
    if (await shareWithFriends(app, message, appShareConfig)) onShared();
  };
  return (
    <View style={styles.panel}>
      <StarRow size={34} stars={5} />
      <TextView accessibilityRole="header" style={styles.text} type={TextType.Headline4}>
        Like us? Help us spread the word!
      </TextView>
      <View style={styles.field}>
        <Input
          accessibilityLabel="Your message"
          holds="text"
          minHeight={140}
          multiline
          onChangeText={onTyped}
          submitBehavior="blurAndSubmit"
          value={message}
        />
      </View>
      <View style={styles.apps}>
        {APPS.map((app) => (
          <SocialShareButton
            key={app}
            onClick={() => void shareTo(app).catch(console.debug)}
            socialApp={app}
            style={styles.app}
          />
        ))}
      </View>
    </View>
  );
}
