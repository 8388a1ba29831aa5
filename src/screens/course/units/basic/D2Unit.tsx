import { StyleSheet, View } from 'react-native';

import type { SentenceData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { SentenceView } from '#/components/chinese/SentenceView';
import { Speaker } from '#/components/media/Speaker';
import { textsOf } from '#/translations/textsOf';
import { MeaningUnitBase } from '../base/MeaningUnitBase';
import { Title } from '../shared/Title';

const t = textsOf('screens.course.units.d2unit');

/** What does the sentence mean? */
export class D2Unit extends MeaningUnitBase<SentenceData> {
  _renderBody() {
    const { audioPath, words } = this.asked;
    return (
      <>
        <Title>{t('title')}</Title>
        <View style={styles.asked}>
          <Speaker path={audioPath} />
          <View style={UnitStyles.flex1}>
            <SentenceView data={{ words }} pinyinVisible style={UnitStyles.fontSize23} />
          </View>
        </View>
        {this.renderChoices()}
      </>
    );
  }
}

const styles = StyleSheet.create({
  asked: { flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: 10, marginBottom: 20 },
});
