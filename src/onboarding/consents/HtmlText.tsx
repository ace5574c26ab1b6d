import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { useFaces } from '@/ui/theme/fonts';
import { FONTS } from '@/ui/theme/typography';
import { htmlBlocks } from './htmlBlocks';

const { w400, w700 } = FONTS.inter;

const styles = StyleSheet.create({
  line: { fontFamily: w400.normal, letterSpacing: 0, marginBottom: 8 },
  plain: { color: '#70757B' },
  bold: { fontFamily: w700.normal },
  link: { textDecorationLine: 'underline' },
});

interface HtmlTextProps {
  html: string;
  onLink: (address: string) => void;
}

/** Renders HTML as plain text, in colours for a white background. */
export function HtmlText({ html, onLink }: HtmlTextProps) {
  useFaces(w400.normal, w700.normal);
  const lines = useMemo(() => htmlBlocks(html), [html]);
  return lines.map((runs, line) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the lines of a text stay in their order.
    <TextView key={line} style={styles.line} type={TextType.Body}>
      {runs.map(({ text, isBold, address }, run) => (
        <TextView
          accessibilityRole={address ? 'link' : undefined}
          color={Color.Primary}
          // biome-ignore lint/suspicious/noArrayIndexKey: so do the words of a line.
          key={run}
          onPress={address ? () => onLink(address) : undefined}
          style={[styles.line, isBold && styles.bold, address ? styles.link : styles.plain]}
          type={TextType.Body}
        >
          {text}
        </TextView>
      ))}
    </TextView>
  ));
}
