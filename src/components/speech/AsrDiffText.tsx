import type { StyleProp, TextStyle } from 'react-native';

import { ScalableText } from '#/components/ui/ScalableText';
import { Text } from '#/components/ui/Text';
import { locale } from '#/platform/locale';
import { isSilent } from '#/services/speech/isSilent';
import type { AlignmentNode } from '#/services/speech/types';
import { colors } from './colors';

const GAP = '\u00a0'.repeat(4);
const underlined = (color: string): TextStyle => ({ color, textDecorationLine: 'underline' });

type Run = { text: string; look: TextStyle; isMark: boolean };

function describe(node: AlignmentNode, showRealAnswer: boolean): Run {
  switch (node.op) {
    case 'M':
      return { text: node.from, look: { color: colors.matched }, isMark: isSilent(node.letter) };
    case 'S': {
      const isMark = isSilent(node.from) && isSilent(node.to);
      return { text: showRealAnswer ? node.to : node.from, look: underlined(colors.replaced), isMark };
    }
    case 'I':
      return {
        text: `(${node.letter})`,
        look: { color: colors.inserted },
        isMark: isSilent(node.letter),
      };
    case 'D':
      return { text: GAP, look: underlined(colors.missing), isMark: isSilent(node.letter) };
  }
}

type Props = {
  nodes: AlignmentNode[];
  /** In place of a wrong character stands what was heard, not what was to be said. */
  showRealAnswer?: boolean;
  style?: StyleProp<TextStyle>;
};

/** What was heard of a sentence: a gap for what is missing, in brackets what was too much. */
export const AsrDiffText = ({ nodes, showRealAnswer = false, style }: Props) => (
  <ScalableText ref={locale.inChinese} style={style}>
    {nodes.map((node, place) => {
      const { text, look, isMark } = describe(node, showRealAnswer);
      return (
        // biome-ignore lint/suspicious/noArrayIndexKey: a character is known by its place
        <Text key={place} style={[locale.chineseFont, !isMark && look]}>
          {text}
        </Text>
      );
    })}
  </ScalableText>
);
