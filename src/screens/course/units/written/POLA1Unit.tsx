import { type ComponentProps, createRef } from 'react';
import { StyleSheet, useWindowDimensions, View, type ViewProps } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppColors, AppSizes } from '#/common/theme';
import { PinyinText } from '#/components/chinese/PinyinText';
import { StrokeOrderHtml } from '#/components/strokes/StrokeOrderHtml';
import { StrokePage, type StrokePageHandle } from '#/components/strokes/StrokePage';
import { Button } from '#/components/ui/Button';
import { ReadonlyCover } from '#/components/ui/ReadonlyCover';
import { ScalableText } from '#/components/ui/ScalableText';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import { textsOf } from '#/translations/textsOf';
import { BaseStandardUnit } from '../base/BaseStandardUnit';
import { colors, texts } from '../colors';
import { useIsLow } from '../shared/useIsLow';

const t = textsOf('screens.course.units.pola1unit');
const tUnit = textsOf('screens.course.unit');

type Data = {
  char: string;
  /** With its tone as a number. */
  syllable: string;
  writeCount?: number;
};

type State = {
  /** Which time it is, from 1. */
  curWriteCount: number;
  /** Nothing is being drawn for the learner. */
  paused: boolean;
  /** The character has been written this time. */
  showButton: boolean;
  /** There are no strokes to write. */
  isEmpty: boolean;
};

const TIMES = ['count1', 'count2', 'count3', 'count4', 'count5', 'count6', 'count7', 'count8'] as const;

/** The side of the square: 70% of a phone's width, and even, so that its middle lines are sharp. */
export const boardSize = (width: number) => Math.min(280, 2 * Math.floor((width * 7) / 20));
const SIZE = boardSize(AppSizes.screen.width);

const getPage = () => StrokeOrderHtml.getPOLA1BaseHtml(SIZE);

/** Heading, board and buttons stand side by side where the window is low. */
const Group = ({ style, ...props }: ViewProps) => (
  <View {...props} style={[style, useIsLow() && styles.sideBySide]} />
);

/** What else stands above and below the board leaves it this much. */
function Board(props: Omit<ComponentProps<typeof StrokePage>, 'style'>) {
  const { height } = useWindowDimensions();
  return <StrokePage {...props} style={[styles.page, { maxHeight: height - (useIsLow() ? 190 : 290) }]} />;
}

/** A character is written several times, stroke by stroke. What is written isn't kept. */
export class POLA1Unit extends BaseStandardUnit<Data, null, State> {
  override state: State = { curWriteCount: 1, paused: true, showButton: false, isEmpty: false };
  emptyAnswer = null;
  writeCount = Math.max(1, this.data.writeCount ?? 1);
  private page = createRef<StrokePageHandle>();

  override rightAnswer() {
    return null;
  }

  override scoreOf() {
    return 1;
  }

  /** The notice in place of the strokes has buttons. */
  protected override get isCovered() {
    return super.isCovered && !this.state.isEmpty;
  }

  private _handleWritingChar = (message: string) => {
    if (message === 'complete') this.setState({ showButton: true });
    if (message === 'playend') this.setState({ paused: true });
  };

  private _handPlay = () => {
    this.setState({ paused: false });
    this.page.current?.ask('animate');
  };

  private _handCommit = () => {
    const { curWriteCount } = this.state;
    if (curWriteCount === this.writeCount) return this.report();
    this.setState({ curWriteCount: curWriteCount + 1, showButton: false });
    this.page.current?.ask('quiz');
  };

  private get progress() {
    if (this.showRightOrWrong) return t('writecount', { count: this.writeCount });
    const { curWriteCount } = this.state;
    const time = TIMES[curWriteCount - 1];
    return `${time ? `${t(time)}  ` : ''}${curWriteCount}/${this.writeCount}`;
  }

  _renderBody() {
    return (
      <Group style={styles.body}>
        <View style={styles.heading}>
          <PinyinText data={this.data.syllable} style={[UnitStyles.itemDefColor, texts.syllable]} />
          <ScalableText style={[UnitStyles.itemDefColor, UnitStyles.fontSize20]}>
            {this.progress}
          </ScalableText>
        </View>
        <Board
          ref={this.page}
          page={getPage}
          char={this.data.char}
          onMessage={this._handleWritingChar}
          onEmpty={(isEmpty) => this.setState({ isEmpty })}
          onContinue={this.props.onContinue}
          onPostpone={this.props.onPostpone}
        />
      </Group>
    );
  }

  override _renderFooter() {
    const { curWriteCount, paused, showButton, isEmpty } = this.state;
    if (isEmpty) return null;
    return (
      <Group style={styles.footer}>
        <Touchable
          accessibilityLabel={tUnit(paused ? 'play' : 'again')}
          hitSlop={4}
          style={styles.play}
          onPress={this._handPlay}
        >
          <Icon name={paused ? 'play' : 'stop'} size={paused ? 20 : 16} color={AppColors.textWhite} />
        </Touchable>
        {!this.showRightOrWrong && (
          <ReadonlyCover readonly={!showButton} style={styles.row}>
            <Button
              title={t(curWriteCount === this.writeCount ? 'submit' : 'next')}
              style={[styles.commit, !showButton && styles.resting]}
              onPress={this._handCommit}
            />
          </ReadonlyCover>
        )}
      </Group>
    );
  }
}

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: AppSizes.paddingSml },
  sideBySide: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: AppSizes.padding,
    paddingHorizontal: AppSizes.edge,
  },
  heading: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'center',
    columnGap: AppSizes.paddingSml,
  },
  page: { width: SIZE, height: SIZE + 30 },
  footer: { alignItems: 'center', gap: AppSizes.padding, paddingBottom: AppSizes.paddingSml },
  play: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.playStrokes,
  },
  row: { flexShrink: 1, width: '100%', alignItems: 'center' },
  commit: { width: '90%' },
  resting: { backgroundColor: colors.resting },
});
