import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type GetConsentsQuery, useGetConsentsQuery } from '@/api/documents/consents.generated';
import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { signInRoute } from '@/app/session/signInRoute';
import { Color } from '@/names/colors';
import { ConsentType } from '@/names/enums';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { opener } from '@/platform/opener';
import { recordPress } from '@/services/analytics';
import { Button, Gradient, Header, Loader, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { COLORS } from '@/ui/theme/themeConfig';
import { FootBar } from '@/ui/widgets/FootBar';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { type ConsentPair, consentNamedIn, headingPrefix, otherPair } from './consentPairs';
import { HtmlText } from './HtmlText';

export interface ConsentScreenParams extends Partial<ConsentPair> {
  /** Hides the buttons, since a signed-in user has nothing to accept here. */
  isUserLoggedIn?: boolean;
  from?: 'PAYMENT' | 'INTRO';
  showBothCompaniesPolicy?: boolean;
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: DIMENS.margin, paddingVertical: DIMENS.margin },
  text: {
    overflow: 'hidden',
    marginTop: DIMENS.smallMargin,
    padding: DIMENS.padding,
    borderRadius: DIMENS.radius8,
    backgroundColor: COLORS.white,
  },
  // Fades out the last visible line instead of cutting through it.
  fade: { position: 'absolute', right: 0, bottom: 0, left: 0, height: 64, pointerEvents: 'none' },
  more: { marginTop: DIMENS.smallMargin },
  terms: { paddingBottom: 28 },
  other: { marginTop: DIMENS.largeMargin },
  answers: { flexDirection: 'row', gap: DIMENS.marginMedium },
  answer: { flex: 1, margin: 0 },
});

const FADE = ['rgba(255, 255, 255, 0)', COLORS.white] as const;

interface DocumentProps {
  title: string;
  html: string | null | undefined;
  /** The height of the text until the user presses "Read More". */
  height: number;
  isExpanded: boolean;
  onExpand: () => void;
  onLink: (address: string) => void;
}

function Document({ title, html, height, isExpanded, onExpand, onLink }: DocumentProps) {
  const readMore = () => {
    recordPress({
      eventName: EVENT_TEXT_CLICKED,
      extraInfo: { label: 'Read More-Terms and Conditions | Consent Screen' },
    });
    onExpand();
  };
  if (!html) return null;
  return (
    <>
      <TextView accessibilityRole="header" type={TextType.Action}>
        {title}
      </TextView>
      <View style={[styles.text, !isExpanded && { height }]}>
        <Ground is="light">
          <HtmlText html={html} onLink={onLink} />
        </Ground>
        {isExpanded ? null : <Gradient colors={FADE} style={styles.fade} />}
      </View>
      {isExpanded ? null : (
        <TextView
          accessibilityRole="button"
          color={Color.Primary}
          onPress={readMore}
          style={styles.more}
          type={TextType.Action}
        >
          Read More
        </TextView>
      )}
    </>
  );
}

function Answers({ onAccept, onDecline }: { onAccept: () => void; onDecline: () => void }) {
  const label = (text: string) => ({ extraInfo: { label: text } });
  return (
    <FootBar>
      <View style={styles.answers}>
        <Button
          label="Decline"
          mode="outlined"
          onPress={onDecline}
          style={styles.answer}
          trackingData={label('Decline | Consent Screen ')}
        />
        <Button
          label="Accept"
          onPress={onAccept}
          style={styles.answer}
          trackingData={label('Accept | Consent Screen')}
        />
      </View>
    </FootBar>
  );
}

/** The current terms and privacy policy of one company. The screen that opened it records the consent. */
export default function ConsentScreen() {
  const navigation = useNavigation();
  const params = useParams<'CONSENT_SCREEN_ROUTE'>();
  const { from, isUserLoggedIn = false, showBothCompaniesPolicy = false } = params;
  const { tncType = ConsentType.TermsAndConditions, privacyType = ConsentType.PrivacyPolicy } = params;
  const query = useGetConsentsQuery({ fetchPolicy: 'network-only' });
  const [isTncExpanded, setTncExpanded] = useState(false);
  const [isPrivacyExpanded, setPrivacyExpanded] = useState(false);
  const [privacyLinkPresses, setPrivacyLinkPresses] = useState(0);
  const scroll = useRef<ScrollView>(null);
  const terms = useRef<View>(null);

  // The privacy policy begins below the terms, whose height is only known after they have been folded.
  useEffect(() => {
    if (privacyLinkPresses === 0) return;
    terms.current?.measure((_x, _y, _width, height) => scroll.current?.scrollTo({ y: height }));
  }, [privacyLinkPresses]);

  const onBackPressed = () => {
    if (from !== 'PAYMENT' && isUserLoggedIn) navigation.navigate(RouteNames.MAIN_ROUTE, { userConsentNull: true });
    else navigation.goBack();
  };
  useBackButton(() => {
    onBackPressed();
    return true;
  });

  const show = (pair: ConsentPair) =>
    navigation.replace(RouteNames.CONSENT_SCREEN_ROUTE, { ...params, ...pair, showBothCompaniesPolicy: true });
  const showPrivacy = () => {
    setTncExpanded(false);
    setPrivacyExpanded(true);
    setPrivacyLinkPresses((presses) => presses + 1);
  };
  const onAnchorPress = (address: string) => {
    const named = consentNamedIn(address);
    if (!named) opener.openLink(address).catch(console.warn);
    else if (named.type === tncType) scroll.current?.scrollTo({ y: 0 });
    else if (named.type === privacyType) showPrivacy();
    else show(named.pair);
  };
  const accept = () => (from === 'PAYMENT' ? navigation.goBack() : navigation.navigate(signInRoute()));

  const shared = { height: isUserLoggedIn ? 350 : 230, onLink: onAnchorPress };
  const prefix = headingPrefix(tncType);
  const other = otherPair(tncType);
  const header = (
    <Header elevated={false} onBackPress={onBackPressed} showBackbutton title="Review terms and privacy" />
  );
  const page = (consents: NonNullable<GetConsentsQuery['consents']>) => {
    const textOf = (type: ConsentType) => consents.find(({ consentType }) => consentType === type)?.consentText;
    return (
      <Page>
        {header}
        <ScrollView contentContainerStyle={styles.content} ref={scroll} showsVerticalScrollIndicator={false}>
          <View collapsable={false} ref={terms} style={styles.terms}>
            <Document
              {...shared}
              html={textOf(tncType)}
              isExpanded={isTncExpanded}
              onExpand={() => setTncExpanded(true)}
              title={`${prefix}Terms and Conditions`}
            />
          </View>
          <Document
            {...shared}
            html={textOf(privacyType)}
            isExpanded={isPrivacyExpanded}
            onExpand={() => setPrivacyExpanded(true)}
            title={`${prefix}Privacy Policy`}
          />
          {showBothCompaniesPolicy ? (
            <TextView
              accessibilityRole="link"
              color={Color.Primary}
              onPress={() => show(other.pair)}
              style={styles.other}
              type={TextType.Action}
            >
              {`Read Terms and Conditions/Privacy Policy of ${other.name}`}
            </TextView>
          ) : null}
        </ScrollView>
        {isUserLoggedIn ? null : <Answers onAccept={accept} onDecline={() => navigation.goBack()} />}
      </Page>
    );
  };
  return (
    <QueryView
      failure={() => <GenericErrorPage onBackPressed={onBackPressed} />}
      pick={({ consents }) => consents}
      query={query}
      waiting={<Loader header={header} />}
    >
      {page}
    </QueryView>
  );
}
