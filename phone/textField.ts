import type { Value } from './engine';

/**
 * A native text field, after React Native's `ReactEditText`. It has its own text and cursor, and tells the app when they
 * change. A text from the app is ignored if the user has typed meanwhile.
 */
export class TextField {
  private text = '';
  /** The selected part of the text. If it is empty, the cursor is there. */
  private start = 0;
  private end = 0;
  private toldSelection = '0-0';
  /** How many changes the app was told of. */
  private changes = 0;
  private drawnText = '';
  private hasFocus = false;
  /** The word that the keyboard composes, and where the keyboard left the cursor behind it. */
  private word = '';
  private wordEnd = 0;
  private isUnderlined = false;

  constructor(private readonly emit: (event: string, payload?: object) => void) {}

  /** A tap also moves the cursor behind the text. */
  focus(isTapped: boolean, selectsText: boolean): void {
    const isNew = !this.hasFocus;
    this.hasFocus = true;
    if (isNew && selectsText) this.select(0, this.text.length);
    else if (isTapped) this.select(this.text.length);
    if (isNew) this.emit('topFocus');
    // Without focus, the app is not told of the selection.
    this.select(this.start, this.end);
  }

  blur(): void {
    this.hasFocus = false;
    this.word = '';
    this.emit('topBlur');
    this.emit('topEndEditing', { text: this.text });
  }

  submit(): void {
    this.emit('topSubmitEditing', { text: this.text });
  }

  /**
   * The user presses a key. A keyboard that composes words replaces the underlined word by a longer one. If the app has
   * changed its letters, it is not underlined any more. The keyboard only notices that when the cursor has moved, too.
   */
  enter(key: string, isComposed: boolean): void {
    this.emit('topKeyPress', { key });
    if (this.start !== this.wordEnd || this.end !== this.wordEnd) this.word = '';
    const word = isComposed && /[\p{L}\p{N}]/u.test(key) ? this.word + key : '';
    const start = word && this.isUnderlined ? this.start - this.word.length : this.start;
    const text = this.text.slice(0, start) + (word || key) + this.text.slice(this.end);
    // A digit that replaces the same digit is no change.
    const isChange = text !== this.text;
    this.text = text;
    this.word = word;
    this.wordEnd = start + (word || key).length;
    this.isUnderlined = true;
    const selection = { start: this.wordEnd, end: this.wordEnd };
    if (isChange) this.emit('topChange', { text, eventCount: ++this.changes, selection });
    this.select(this.wordEnd);
  }

  /** The app has drawn the field, and knew of this many changes. */
  draw(text: string, changes: number): void {
    if (text === this.drawnText || changes < this.changes) return;
    this.drawnText = text;
    const isCursor = this.start === this.end;
    const behind = this.text.length - this.end;
    this.replace(text);
    if (isCursor) this.select(text.length - behind);
  }

  /** The app's command `setTextAndSelection`. */
  set([changes, text, start, end]: Value[]): void {
    if (changes < this.changes) return;
    if (text !== null) this.replace(text);
    if (start >= 0) this.select(start, end);
  }

  /** Android moves the selection in proportion to the length of the text. */
  private replace(text: string): void {
    const { length } = this.text;
    this.isUnderlined &&= text.slice(this.wordEnd - this.word.length, this.wordEnd) === this.word;
    const move = (at: number) => (length ? Math.floor((at * text.length) / length) : text.length);
    this.text = text;
    this.select(move(this.start), move(this.end));
  }

  private select(start: number, end = start): void {
    const clamp = (at: number) => Math.max(0, Math.min(at, this.text.length));
    this.start = clamp(start);
    this.end = clamp(end);
    const selection = `${this.start}-${this.end}`;
    if (!this.hasFocus || selection === this.toldSelection) return;
    this.toldSelection = selection;
    this.emit('topSelectionChange', { selection: { start: this.start, end: this.end } });
  }
}
