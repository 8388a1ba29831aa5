import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import { getNumberStr } from '#/common/utils/language';
import { phrasesInAnswer } from '#/common/utils/words';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { textsOf } from '#/translations/textsOf';
import { blanksOf, hintsOf } from '../shared/blanks';
import { BlankDialogueUnit } from './BlankDialogueUnit';

const t = textsOf('screens.course.units.psba3unit');

/** A dialogue is completed, each blank with the phrase that it asks for. */
export class PSBA3Unit extends BlankDialogueUnit {
  override accepts(answer: string[][]) {
    return this.lines.every((line, place) =>
      blanksOf(line).every(({ setting: { defaultValue } }, number) => {
        // One of several is no phrase to use.
        if (typeof defaultValue !== 'string') return true;
        const phrase = SentenceMarkup.GetPlainTextFromSentence(defaultValue);
        return phrasesInAnswer(phrase, answer[place]?.[number] ?? '', () =>
          ToastHelper.danger({
            text: t('phraseNotInAnswer', { sentenceNum: getNumberStr(place + 1), phrase }),
            position: 'center',
            duration: 5000,
            untilTyping: true,
          }),
        );
      }),
    );
  }

  override hintsOf(line: string) {
    return hintsOf(line);
  }
}
