import { Parser } from 'htmlparser2';

export interface TextRun {
  text: string;
  isBold: boolean;
  /** Where a link leads, as the text gives it. */
  address?: string;
}

const BLOCK = /^(address|article|blockquote|br|dd|div|dl|dt|footer|h[1-6]|header|hr|li|ol|p|pre|section|table|tr|ul)$/;
const BOLD = /^(b|strong|th|h[1-6])$/;
const LIST = /^(ol|ul)$/;
const UNREAD = /^(head|iframe|noscript|object|script|style|svg|template|title)$/;

/** Reads the text of an HTML fragment, line by line. Nothing else of it is kept, so nothing in it can run. */
export function htmlBlocks(html: string): TextRun[][] {
  const blocks: TextRun[][] = [];
  const lists: { isNumbered: boolean; length: number }[] = [];
  const links: (string | undefined)[] = [];
  let line: TextRun[] = [];
  let mark = '';
  let bold = 0;
  let unread = 0;

  const endLine = () => {
    const last = line.at(-1);
    if (last) last.text = last.text.trimEnd();
    if (last) blocks.push(line);
    line = [];
  };
  const write = (words: string) => {
    const last = line.at(-1);
    const text = words.replace(/\s+/g, ' ').replace(!last || last.text.endsWith(' ') ? /^ / : /^$/, '');
    if (!text) return;
    const like = { isBold: bold > 0, address: links.at(-1) };
    if (last && last.isBold === like.isBold && last.address === like.address) last.text += text;
    else line.push({ text: mark + text, ...like });
    mark = '';
  };
  const beginItem = () => {
    const list = lists.at(-1);
    if (list) list.length += 1;
    mark = list?.isNumbered ? `${list.length}. ` : '• ';
  };

  const parser = new Parser({
    onopentag(name, { href }) {
      if (UNREAD.test(name)) unread += 1;
      if (BLOCK.test(name)) endLine();
      if (BOLD.test(name)) bold += 1;
      if (LIST.test(name)) lists.push({ isNumbered: name === 'ol', length: 0 });
      if (name === 'li') beginItem();
      if (name === 'a') links.push(href);
    },
    ontext: (words) => void (unread || write(words)),
    onclosetag(name) {
      if (UNREAD.test(name)) unread -= 1;
      if (BLOCK.test(name)) endLine();
      if (BOLD.test(name)) bold -= 1;
      if (LIST.test(name)) lists.pop();
      if (name === 'a') links.pop();
    },
  });
  parser.end(html);
  endLine();
  return blocks;
}
