import { Keyboard, TextInput } from 'react-native';
import { appState } from '../appState';

/** The keyboard also closes for a moment when a field takes the place of another, or the user switches keyboards. */
const MOMENT = 500;

/**
 * Android leaves the focus in a field when the user hides the keyboard, so the field would not say what is wrong with its
 * text. If the user has left the app, the keyboard opens again when they come back.
 */
function leaveField() {
  const field = TextInput.State.currentlyFocusedInput();
  if (appState.isInFront()) setTimeout(() => Keyboard.isVisible() || field?.blur(), MOMENT);
}

/** Only for the keyboard on the screen: phones handle the keys of a connected one themselves. */
export const watchKeyboard = (): void => void Keyboard.addListener('keyboardDidHide', leaveField);

/**
 * A phone's field has its own text, which the app changes a moment later. The keyboard may not notice that: it writes a
 * whole word again with each of its letters, so a word whose letters became capitals is there twice: "aABabc".
 */
export const FIELDS_HAVE_OWN_TEXT = true;
