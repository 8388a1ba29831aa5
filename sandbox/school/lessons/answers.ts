import { FIELD_TYPE } from '../../../src/common/Constants';
import { articlePage, type Homework, page } from '../exercise';
import { media, recording, sentence, word } from '../text';

const drink = sentence('我 wo3 | 喜欢 xi3 huan1 | 喝 he1 | 茶 cha2 | 。', 'I like to drink tea.');
const fish = sentence('妈妈 ma1 ma | 喜欢 xi3 huan1 | 鱼 yu2 | 。', 'Mum likes fish.');
const order = sentence('你 ni3 | 要 yao4 | 什么 shen2 me | ？', 'What would you like?');
const printed = { imagePath: media('tea.png') };

/** A part of an article. Its content is a text of its own. */
const field = (type: number, content: object | string) => ({
  type,
  fieldPayload: typeof content === 'string' ? content : JSON.stringify(content),
});
const { CHARSFIELD, IMAGEFIELD, AUDIOFIELD } = FIELD_TYPE;

/** Answers in one's own words, or in few that are right. Each kind has an easy one and an odd one. */
export const ANSWERS: Homework = {
  id: 'answers',
  name: 'Answer in writing',
  units: [
    page(
      'POAB3',
      { en: 'What do I drink?', zh: '我喝什么？' },
      { article: { sentences: [drink] }, answers: ['茶'] },
      { article: { sentences: [drink, fish], ...printed }, answers: ['茶', '喝茶'] },
    ),
    page(
      'POAB1',
      { en: 'Answer, then read aloud', zh: '写一写，读一读' },
      { article: { sentences: [drink], audioPath: drink.audioPath }, answers: ['茶'] },
      { article: { sentences: [fish], ...printed, audioPath: fish.audioPath }, answers: ['鱼', '吃鱼'] },
    ),
    page(
      'POAB2',
      { en: 'What do we like?', zh: '我们喜欢什么？' },
      { article: { sentences: [drink, fish] }, answers: ['茶', '鱼'] },
      // The same is asked for twice.
      { article: { sentences: [drink], ...printed }, answers: ['茶', '茶'] },
    ),
    page(
      'PSDA1',
      { en: 'Answer the question', zh: '回答问题' },
      { question: order },
      // The page's title alone asks.
      { question: null },
    ),
    articlePage(
      'PSDB1',
      { en: 'Read, then answer', zh: '读一读，再回答' },
      { sentences: [drink, fish] },
      { question: order },
      { question: { ...order, sentenceCommand: 0 } },
    ),
    articlePage(
      'PSDC1',
      { en: 'Listen, then answer', zh: '听一听，再回答' },
      { audioPath: drink.audioPath },
      { question: order },
      { question: null },
    ),
    page(
      'PSBA6',
      { en: 'What goes with it?', zh: '写一写' },
      { phrases: [word('喝')] },
      { phrases: ['喝', '喜欢', '今天星期六我和爸爸'].map((text) => word(text)) },
    ),
    page(
      'PSAR1',
      { en: 'What do you think?', zh: '你怎么看？' },
      { article: { children: [field(CHARSFIELD, { sentences: [drink] })] } },
      {
        article: {
          children: [
            field(CHARSFIELD, { sentences: [drink, fish] }),
            field(IMAGEFIELD, printed),
            field(AUDIOFIELD, { audioPath: drink.audioPath }),
            field(AUDIOFIELD, '{'),
            field(3, {}),
            field(AUDIOFIELD, { audioPath: recording(['ma1', 'ma', 'xi3', 'huan1', 'yu2']) }),
          ],
        },
      },
    ),
  ],
};
