import { StyleSheet, View } from 'react-native';

import { FILE_STORAGE } from '#/common/Constants';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { PinyinText } from '#/components/chinese/PinyinText';
import { ScalableText } from '#/components/ui/ScalableText';
import { locale } from '#/platform/locale';
import { textsOf } from '#/translations/textsOf';
import { OneAnswerUnitBase } from '../base/OneAnswerUnitBase';
import { texts } from '../colors';

const t = textsOf('screens.course.units.psaf1unit');

type Data = {
  article: {
    /** The syllables as they are alone, their characters and, if they change there, how they sound together. */
    tableData: string[][];
    /** Is heard in place of the single syllables. */
    audioPath?: string[] | null;
  };
};

/** Syllables whose tones change beside each other are heard, compared and spoken. */
export class PSAF1Unit extends OneAnswerUnitBase<Data> {
  override isWritten = false;
  override isSpoken = true;

  override get hasTask() {
    return Boolean(this.data.article.tableData[0]?.length);
  }

  override model() {
    const { tableData, audioPath } = this.data.article;
    return audioPath?.length
      ? audioPath
      : tableData[0]?.map((syllable) => `${FILE_STORAGE.PINYIN_PATH}${syllable}.mp3`);
  }

  renderTask() {
    const [alone = [], characters = [], together] = this.data.article.tableData;
    const syllables = (row: string[]) => (
      <View style={styles.row}>
        {row.map((syllable, i) => (
          <PinyinText key={i} data={syllable} style={[UnitStyles.defFont, styles.cell]} />
        ))}
      </View>
    );
    return (
      <View style={styles.table}>
        <View style={styles.part}>
          {together && <ScalableText style={UnitStyles.title}>{t('before')}</ScalableText>}
          {syllables(alone)}
        </View>
        <View ref={locale.inChinese} style={styles.row}>
          {characters.map((character, i) => (
            <ScalableText key={i} style={[texts.changing, locale.chineseFont, styles.cell]}>
              {character}
            </ScalableText>
          ))}
        </View>
        {together && (
          <View style={styles.part}>
            <ScalableText style={UnitStyles.title}>{t('after')}</ScalableText>
            {syllables(together)}
          </View>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  table: { gap: 40 },
  part: { gap: 20 },
  row: { flexDirection: 'row' },
  cell: { flex: 1, textAlign: 'center' },
});
