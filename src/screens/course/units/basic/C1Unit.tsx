import { StyleSheet } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppSizes } from '#/common/theme';
import { PinyinText } from '#/components/chinese/PinyinText';
import { PlainUnitBase } from '../base/PlainUnitBase';
import { ScrollingExercise } from '../shared/ExerciseFrame';
import { WritingBoard } from '../shared/WritingBoard';

type Data = {
  char: string;
  /** With its tone as a number. */
  syllable: string;
};

/** A character is written stroke by stroke. */
export class C1Unit extends PlainUnitBase<Data> {
  private hear = (message: string) => {
    if (message === 'fail' || message === 'complete') this.processUnitDone();
  };

  override render() {
    return (
      <ScrollingExercise contentContainerStyle={styles.page}>
        <PinyinText data={this.data.syllable} style={[UnitStyles.itemDefColor, styles.syllable]} />
        <WritingBoard
          char={this.data.char}
          mode={this.props.mode}
          onMessage={this.hear}
          onContinue={this.props.onContinue}
          onPostpone={this.props.onPostpone}
        />
      </ScrollingExercise>
    );
  }
}

const styles = StyleSheet.create({
  page: { gap: AppSizes.paddingSml, padding: AppSizes.edge, paddingTop: 40 },
  syllable: { ...UnitStyles.fontSize20, textAlign: 'center' },
});
