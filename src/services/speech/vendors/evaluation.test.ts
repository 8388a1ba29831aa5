import { beforeEach, expect, test } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import { handleAzureResult } from './azure';
import { handleSingSoundResult, handleTextForSingSound } from './singSound';
import { handleTextForXunFei, handleXunfeiResult } from './xunFeiReview';

const settings = { SPEECH_RECOGNIZE_SING_SOUND_RESULT_TYPE: 1, SPEECH_RECOGNIZE_XUN_FEI_RESULT_TYPE: 1 };
beforeEach(() => void Object.assign(AppConfig, settings));

test('services that judge against the pinyin get the syllable of each character', () => {
  const reference = { text: '你好，绿花儿', syllables: ['ni3', 'hao', '', 'lü4', 'huar1', ''] };
  expect(handleTextForXunFei(reference)).toBe('<customizer: interphonic>\n你好绿花儿\nni3|hao5|lv4|hua1|er5');
  expect(handleTextForSingSound(reference)).toBe('你(ni3)好(hao0)绿(lv4)花(hua1)儿(er5)');
  for (const build of [handleTextForXunFei, handleTextForSingSound])
    expect(build({ text: '你好，', syllables: ['ni3'] })).toBe('你好，');
});

const azure = (AccuracyScore: number, ErrorType: 'None' | 'Omission' = 'None') => ({
  RecognitionStatus: 'Success',
  NBest: [{ AccuracyScore, CompletenessScore: 90, Words: [{ Word: '你', ErrorType }] }],
});
const singSound = (overall: number, score = 60, tonescore = 60) => {
  const phone = [
    { char: 'n', score },
    { char: 'i', score },
  ];
  const detail = { char: 'ni', chn_char: '你', overall: score, score, pron: score, tone: '3', tonescore };
  return { overall, pron: 1, fluency: { overall: 2 }, integrity: 3, details: [{ ...detail, phone }] };
};
const xunFei = (total: number, mark = 0, more = '') => `<xml_result><read_sentence><rec_paper>
  <read_sentence total_score="${total}" is_rejected="false" content="你" ${more}><sentence>
    <word content="你" symbol="ni3">
      <syll rec_node_type="sil" dp_message="16"/>
      <syll rec_node_type="paper" dp_message="${mark}">
        <phone content="n" is_yun="0" dp_message="${mark}" perr_msg="0"/>
        <phone content="i" is_yun="1" mono_tone="TONE3" dp_message="0" perr_msg="0"/>
      </syll>
    </word>
  </sentence></read_sentence></rec_paper></read_sentence></xml_result>`;

test.each([
  ['Azure at its bound', () => handleAzureResult('你', azure(80)), false],
  ['Azure above it', () => handleAzureResult('你', azure(80.5)), true],
  ['Azure with a word left out', () => handleAzureResult('你', azure(99, 'Omission')), false],
  ['SingSound at its bound', () => handleSingSoundResult('你', singSound(60)), true],
  ['SingSound below it', () => handleSingSoundResult('你', singSound(59.9)), false],
  ['SingSound with a wrong word', () => handleSingSoundResult('你', singSound(99, 59)), false],
  ['XunFei at its bound', () => handleXunfeiResult('你', xunFei(70)), false],
  ['XunFei above it', () => handleXunfeiResult('你', xunFei(70.1)), true],
  ['XunFei with a wrong word', () => handleXunfeiResult('你', xunFei(99, 128)), false],
])('%s', (_, judge, passed) => {
  expect(judge().passed).toBe(passed);
});

test('says which sound of a character was wrong', () => {
  const splitPinYinYun = { mPinyin: 'n', yunPinyin: 'i3' };
  expect(handleXunfeiResult('你', xunFei(99, 128)).notPassedWordIndexDic[0]).toMatchObject({
    errorType: 'Mispronunciation',
    syllables: [
      { content: 'n', flag: false, monoTone: '' },
      { content: 'i', flag: true, monoTone: 'TONE3' },
    ],
    splitPinYinYun,
  });
  // The tone belongs to the final.
  expect(handleSingSoundResult('你', singSound(99, 60, 59)).wordResultArray[0]).toMatchObject({
    errorType: 'None',
    syllables: [{ flag: true }, { flag: false, monoTone: '3' }],
  });
});

test('a reading that is refused has no score, and silence is told', () => {
  const refuse = (reason: number) =>
    handleXunfeiResult(
      '你',
      xunFei(99, 0, `except_info="${reason}"`).replace('is_rejected="false"', 'is_rejected="true"'),
    );
  const scores = { accuracyScore: 0, totalScore: 0, passedWordCount: 0 };
  expect(refuse(28676)).toMatchObject({ passed: false, is_rejected: true, ...scores });
  expect([refuse(28676), refuse(28673)].map(({ rawResult }) => rawResult === '')).toEqual([false, true]);
  expect(handleSingSoundResult('你', singSound(0, 0))).toMatchObject({ accuracyScore: 0, rawResult: '' });
  expect(() => handleAzureResult('你', { RecognitionStatus: 'InitialSilenceTimeout' })).toThrow('No voice');
  expect(() => handleXunfeiResult('你', '<xml_result/>')).toThrow('Server internal error');
  expect(() => handleSingSoundResult('你')).toThrow('Server internal error');
});
