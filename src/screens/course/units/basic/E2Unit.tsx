import type { WordData } from '#/common/sentence/types';
import { textsOf } from '#/translations/textsOf';
import { WordSlotsUnitBase } from '../base/WordSlotsUnitBase';
import { Title } from '../shared/Title';
import { isSeen } from '../shared/textOf';

const t = textsOf('screens.course.units.e2unit');

/** The words of a sentence are put in order. */
export class E2Unit extends WordSlotsUnitBase<{ words: WordData[] }> {
  answers = this.data.words.filter(isSeen);
  choices = this.answers;

  _renderBody() {
    return (
      <>
        <Title>{t('title')}</Title>
        {this.renderHalves()}
      </>
    );
  }
}
