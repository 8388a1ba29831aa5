import type { WordData } from '#/common/sentence/types';
import { textsOf } from '#/translations/textsOf';
import { WordSlotsUnitBase } from '../base/WordSlotsUnitBase';
import { Title } from '../shared/Title';

const t = textsOf('screens.course.units.e2unit');

/** The words of a sentence are put in order. */
export class E2Unit extends WordSlotsUnitBase<{ words: WordData[] }> {
  answers = this.data.words;
  choices = this.data.words;

  _renderBody() {
    return (
      <>
        <Title>{t('title')}</Title>
        {this.renderHalves()}
      </>
    );
  }
}
