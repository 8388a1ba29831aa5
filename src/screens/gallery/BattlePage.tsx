import { Button } from '#/components/ui/Button';
import { NavigationService } from '#/navigation/NavigationService';
import type { PKResult, PKSide } from '#/services/rooms/types';
import { Section, Sections } from './Section';

const same = (letter: string, i: number) => ({ op: 'M', i, letter, from: letter, to: letter }) as const;

const side = (name: string, more: Partial<PKSide>): PKSide => ({
  ...{ name, score: 100, errors: [] },
  icon: { isUseAvatar: true, avatarName: name.slice(0, 1) },
  ...more,
});
const mia = side('Maria Magdalena Hoffmann', {
  score: 94,
  errors: [
    {
      ...{ dialogIndex: 0, sentenceIndex: 0, chars: '我喝茶。', totalChars: 3, wholeWordCount: 3 },
      ...{ deductScore: -4, audioPath: '~/fs/media/wo3-he1-cha2.mp3', audioUrl: '~/fs/media/cha2.mp3' },
      nodeArray: [same('我', 0), { op: 'S', i: 1, j: 1, from: '喝', to: '和' }, same('茶', 2), same('。', 3)],
    },
    {
      ...{ dialogIndex: 1, sentenceIndex: 0, chars: '你好！', totalChars: 2 },
      ...{ deductScore: -2, audioPath: '~/fs/media/ni3-hao3.mp3' },
    },
  ],
});

const results: Record<string, PKResult | undefined> = {
  'One has won': { user1: mia, user2: side('Jun', {}) },
  'A draw': { user1: side('Mia', {}), user2: side('Jun', {}) },
  'One has given up': { user1: side('Mia', { score: 0, giveup: true }), user2: side('Jun', {}) },
  'No result': undefined,
};

/** The result of a battle, which students see over its room. */
export const BattlePage = () => (
  <Sections>
    <Section title="Result">
      {Object.entries(results).map(([title, result]) => (
        <Button
          key={title}
          kind="light"
          title={title}
          onPress={() => NavigationService.goTo(['screens.plazzo.pkResult', { result }])}
        />
      ))}
    </Section>
  </Sections>
);
