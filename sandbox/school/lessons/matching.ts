import { type Homework, page } from '../exercise';
import { word } from '../text';

const words = (text: string) => text.split(' ').map((part) => word(part));

/** Phrases that belong together: `pairs('喝 看', '茶 书')`. */
const pairs = (first: string, second: string, joiner?: string) => ({
  firstPhrases: words(first),
  secondPhrases: words(second),
  ...(joiner && { phrase: word(joiner) }),
});

/** Phrases are joined into pairs. */
export const MATCHING: Homework = {
  id: 'matching',
  name: 'What belongs together?',
  units: [
    page(
      'POEA5',
      { en: 'What belongs together?', zh: '连一连' },
      pairs('喝 看 吃', '茶 书 鱼'),
      pairs('爸爸 苹果 我', '老师 水果 小明 茶', '是'),
    ),
    page(
      'POEA6',
      { en: 'Who likes what?', zh: '谁喜欢什么？' },
      pairs('妈妈 我', '鱼 茶', '喜欢'),
      pairs('喝 喝 看', '茶 水 书'),
    ),
    page(
      'POEA7',
      { en: 'Make words, and say what they mean', zh: '组词，写拼音和意思' },
      pairs('老 苹', '师 果'),
      pairs('女 老 小', '人 师 明'),
    ),
  ],
};
