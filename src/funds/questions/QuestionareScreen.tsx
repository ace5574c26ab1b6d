import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import {
  EVENT_BUTTON_CLICKED,
  EVENT_RADIO_BUTTON_CLICKED,
  EVENT_SCREEN_DETAILS,
  EVENT_SCREEN_VIEW,
  EVENT_TEXT_CLICKED,
} from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { Drawing } from '@/ui/illustrations/Drawing';
import { Button, Icon, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Page } from '@/ui/widgets/Page';
import { type Answers, answerOf, calculateTotalScore, NO_ANSWERS, QUESTION_DRAWINGS, QUESTIONS } from './questions';

/** How long the chosen answer is shown before the next question. */
const PAUSE_MS = 800;
const LAST = QUESTIONS.length - 1;

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', height: 56, paddingRight: DIMENS.margin },
  back: { alignSelf: 'stretch', justifyContent: 'center', paddingHorizontal: DIMENS.padding },
  track: { flex: 1, height: 6, borderRadius: 3, overflow: 'hidden' },
  done: { height: 6, borderRadius: 3 },
  page: { flexGrow: 1, padding: DIMENS.padding },
  question: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: DIMENS.largeMargin },
  text: { textAlign: 'center', paddingHorizontal: DIMENS.mediumPadding },
  options: { gap: DIMENS.marginMedium, paddingTop: DIMENS.largePadding },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.margin,
    minHeight: 52,
    paddingHorizontal: DIMENS.padding,
    borderWidth: 1,
    borderRadius: DIMENS.radius8,
  },
  optionName: { flex: 1 },
  skip: { alignSelf: 'center', paddingVertical: DIMENS.paddingMedium },
  underlined: { textDecorationLine: 'underline' },
  start: { margin: 0 },
});

function ProgressBar({ share }: { share: number }) {
  const theme = useTheme();
  return (
    <View
      accessibilityLabel="Questions answered"
      accessibilityRole="progressbar"
      aria-valuemax={100}
      aria-valuemin={0}
      aria-valuenow={Math.round(share * 100)}
      style={[styles.track, { backgroundColor: theme[Color.InputBg] }]}
    >
      <View style={[styles.done, { width: `${share * 100}%`, backgroundColor: theme[Color.Primary] }]} />
    </View>
  );
}

function AnswerOption({ name, isChosen, onPress }: { name: string; isChosen: boolean; onPress: () => void }) {
  const theme = useTheme();
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isChosen}
      onPress={onPress}
      style={[
        styles.option,
        { backgroundColor: theme[Color.BG3], borderColor: theme[isChosen ? Color.Success : Color.Border1] },
      ]}
    >
      <Icon
        name={isChosen ? 'status-success-tick' : 'radiobox-blank'}
        size={20}
        type={isChosen ? 'success' : 'normal'}
      />
      <TextView style={styles.optionName} type={TextType.Action}>
        {name}
      </TextView>
    </Touchable>
  );
}

const pageInfo = (page: number) => ({ pageId: String(page + 1), pageTitle: QUESTIONS[page] });

/** The answers as analytics record them, one for each page. */
const responseOf = (answers: Answers) =>
  QUESTIONS.map(({ questionText: question }, page) => ({
    question,
    answer: page === 0 ? 'GET_STARTED' : answerOf(answers, page),
  }));

/** A few questions, one on each page. The answers decide which type of funds is recommended. */
export default function QuestionareScreen() {
  const navigation = useNavigation();
  const [page, setPage] = useState(0);
  const [answers, setAnswers] = useState(NO_ANSWERS);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  useEffect(() => {
    recordEvent({ eventName: EVENT_SCREEN_VIEW, extraInfo: { label: 'QUESTIONARE_SCREEN', ...pageInfo(page) } });
  }, [page]);

  const turnTo = (next: number) => {
    clearTimeout(timer.current);
    setPage(next);
  };
  const back = () => {
    if (page === 0) navigation.goBack();
    else turnTo(page - 1);
    return true;
  };
  useBackButton(back);

  const finish = (newAnswers: Answers) => {
    const extraInfo = {
      label: 'QUESTIONS_SAVED',
      status: 'success',
      ...pageInfo(LAST),
      response: responseOf(newAnswers),
    };
    recordEvent({ eventName: EVENT_SCREEN_DETAILS, extraInfo });
    return { score: calculateTotalScore(newAnswers) };
  };
  const choose = (optionIndex: number, header: string) => {
    recordEvent({ eventName: EVENT_RADIO_BUTTON_CLICKED, extraInfo: { label: 'ADD', header, ...pageInfo(page) } });
    const newAnswers = answers.map((before, at) => (at === page ? optionIndex : before));
    setAnswers(newAnswers);
    clearTimeout(timer.current);
    if (page === LAST) navigation.replace(RouteNames.RECOMMENDATION_LOADER_SCREEN, finish(newAnswers));
    else timer.current = setTimeout(() => setPage(page + 1), PAUSE_MS);
  };
  const skip = () => {
    recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'SKIP_THIS_QUESTION', ...pageInfo(page) } });
    if (page === LAST) navigation.navigate(RouteNames.RECOMMENDATION_LOADER_SCREEN, finish(answers));
    else turnTo(page + 1);
  };

  const question = QUESTIONS[page];
  const drawing = QUESTION_DRAWINGS[page];
  return (
    <Page>
      <View style={styles.head}>
        <Touchable accessibilityLabel="Back" onPress={back} style={styles.back}>
          <Icon name="back" type="highlight" />
        </Touchable>
        <ProgressBar share={(page + 1) / QUESTIONS.length} />
      </View>
      <ScrollView contentContainerStyle={styles.page} showsVerticalScrollIndicator={false}>
        <View style={styles.question}>
          {drawing ? <Drawing name={drawing} width={160} /> : null}
          <TextView style={styles.text} type={TextType.Headline3}>
            {question?.questionText}
          </TextView>
        </View>
        {page === 0 ? (
          <Button
            label="Get started"
            onPress={() => turnTo(1)}
            style={styles.start}
            trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: 'GET_STARTED', ...pageInfo(0) } }}
          />
        ) : (
          <View accessibilityRole="radiogroup" style={styles.options}>
            {question?.options.map(({ optionName }, optionIndex) => (
              <AnswerOption
                isChosen={answers[page] === optionIndex}
                key={optionName}
                name={optionName}
                onPress={() => choose(optionIndex, optionName)}
              />
            ))}
            <Touchable onPress={skip} style={styles.skip}>
              <TextView color={Color.Primary} style={styles.underlined} type={TextType.Action}>
                Skip this question
              </TextView>
            </Touchable>
          </View>
        )}
      </ScrollView>
    </Page>
  );
}
