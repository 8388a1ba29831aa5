import { SENTENCE_MARK_TYPE } from '../../../src/common/Constants';
import { apple, book, fish, tea } from '../cards';
import { articlePage, type Homework, page, type Unit } from '../exercise';
import { type Sentence, sentence, type Texts, word, written } from '../text';

const drink = sentence('我 wo3 | 喜欢 xi3 huan1 | 喝 he1 | 茶 cha2 | 。', 'I like to drink tea.');
const liked = sentence('妈妈 ma1 ma | 喜欢 xi3 huan1 | 鱼 yu2 | 。', 'Mum likes fish.');
const teacher = sentence('爸爸 ba4 ba | 是 shi4 | 老师 lao3 shi1 | 。', 'Dad is a teacher.');
const question = {
  ...written('你 ni3 | 喜欢 xi3 huan1 | 什么 shen2 me | ？', 'What do you like?'),
  sentenceCommand: SENTENCE_MARK_TYPE.PLAIN_TEXT,
};
const coffee = word('咖啡 ka1 fei1', { en: 'coffee' });

/** A text that is shown as it is: there are no pinyin and no translations to switch on. */
const aboutText = (title: Texts, ...lines: Sentence[]): Unit => ({
  type: 'PSAH2',
  data: {
    title,
    article: { htmlContent: lines.map(({ chars }) => `<p>${chars.join('')}</p>`).join('') },
    singleUnits: [{ question }],
  },
});

/** The lines of a dialogue, with the keywords marked: `spoken('你要\\k{茶}吗？')`. */
const spoken = (...lines: string[]) => lines.map((line) => ({ chars: [...line] }));

/** Dialogues that are spoken, by one student for both. Each kind has an easy one and an odd one. */
export const DIALOGUES: Homework = {
  id: 'dialogues',
  name: 'Talk for two',
  units: [
    aboutText({ en: 'Ask and answer', zh: '你问我答' }, drink, liked),
    // Higher than its place.
    aboutText({ en: 'Talk about the text', zh: '说一说课文' }, drink, liked, teacher, drink, liked, teacher),
    articlePage(
      'PSDB2',
      { en: 'Read, then talk about yourselves', zh: '读一读，再说说你们自己' },
      { sentences: [drink, liked] },
      { question },
    ),
    {
      type: 'PSDB2',
      hasAids: true,
      data: {
        title: { en: 'Talk about your family', zh: '说一说你们家' },
        article: { sentences: [liked, teacher] },
        singleUnits: [{ question }],
        referenceAnswers: [{ text: '爸爸喜欢什么？爸爸喜欢喝茶。' }],
      },
    },
    page(
      'PSFA1',
      { en: 'Say it with the new words', zh: '换一换，说一说' },
      {
        sentences: spoken('你要什么？', '我要\\k{茶}。'),
        keyWords: ['茶'],
        phrases: [coffee],
      },
      // The two change places.
      {
        sentences: spoken('你要\\k{咖啡}吗？', '我不要\\k{咖啡}，我喜欢喝\\k{茶}。'),
        keyWords: ['咖啡', '茶'],
        phrases: [tea, coffee],
      },
    ),
    page(
      'PSFA2',
      { en: 'Say it with the pictures', zh: '看图换一换，说一说' },
      {
        sentences: spoken('你喜欢什么？', '我喜欢\\k{书}。'),
        keyWords: ['书'],
        phrases: [fish],
        imageList: [fish.imagePath],
      },
      // One keyword stands in three places, and the last has no phrase.
      {
        sentences: spoken(
          '你要\\k{茶}吗？',
          '我不喝\\k{茶}，我要\\k{鱼}。',
          '\\k{爸爸}喜欢\\k{茶}，\\k{妈妈}喜欢\\k{苹果}。',
          '\\k{好}！',
        ),
        keyWords: ['茶', '鱼', '爸爸', '妈妈', '苹果', '好'],
        phrases: [
          coffee,
          apple,
          word('老师 lao3 shi1', { en: 'teacher' }),
          word('我 wo3', { en: 'I' }),
          book,
        ],
        imageList: [null, apple.imagePath, null, null, book.imagePath],
      },
    ),
  ],
};
