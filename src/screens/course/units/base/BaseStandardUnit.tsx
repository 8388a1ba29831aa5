import { createRef, type ReactNode } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';

import { wantsLessMotion } from '#/common/motion';
import { KeyboardAwareScrollView } from '#/components/typing/KeyboardAwareScrollView';
import { ReadonlyCover } from '#/components/ui/ReadonlyCover';
import { Foot, RoomForFooter } from '../shared/ExerciseFrame';
import { UnbuiltUnit } from '../shared/UnbuiltUnit';
import { BaseUnit } from './BaseUnit';

/** How much a body that scrolls needs to be read and answered. */
export const MIN_BODY = 120;

/** The page of most exercises: a body that scrolls, between what a page of items shows above and below it, and a footer that stays. */
export abstract class BaseStandardUnit<Data, Answer, State = object> extends BaseUnit<Data, Answer, State> {
  protected readonly scroll = createRef<KeyboardAwareScrollView>();
  /** What is worked on, to be brought into view. */
  protected readonly current = createRef<View>();

  /** What stays in view above all that scrolls. */
  protected _renderFixedTop(): ReactNode {
    return null;
  }
  protected abstract _renderBody(): ReactNode;
  /** What follows the body and is never covered. */
  protected renderBelowBody(): ReactNode {
    return null;
  }
  protected _renderFooter(): ReactNode {
    return null;
  }

  /**
   * Whether there is anything to answer. A list may have stayed empty, and a mistyped mark is plain text: a notice leads on
   * then.
   */
  protected get hasTask(): boolean {
    const { emptyAnswer } = this;
    // A list has a place for each question.
    return !Array.isArray(emptyAnswer) || emptyAnswer.length > 0;
  }

  /** Whether the body can only be looked at. What stands above and below it stays in use. */
  protected get isCovered() {
    return this.isReadonly && this.supportOverallReadonly && !this.isSpokenOrReadingUnit;
  }

  private endHeight = 0;

  /** What appears at the end of the page is scrolled to, and again when its pictures have made room for themselves. */
  private showEnd = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.height === this.endHeight) return;
    this.endHeight = layout.height;
    this.scroll.current?.scrollTo({ y: layout.y, animated: !wantsLessMotion() });
  };

  override render() {
    if (!this.hasTask && this.props.mode !== 2) return <UnbuiltUnit {...this.props} />;
    const top = this._renderFixedTop();
    const below = this.renderBelowBody();
    const end = this.props.renderMultiEnd?.();
    const footer = this._renderFooter();
    return (
      <View style={styles.unit}>
        {top}
        <KeyboardAwareScrollView
          innerRef={this.scroll}
          style={top ? styles.belowTop : styles.unit}
          contentContainerStyle={styles.page}
        >
          {this.props.renderMultiTop?.(Boolean(top))}
          <ReadonlyCover
            readonly={this.isCovered}
            // Whoever looks at an answer may hear the question again. Those with P also have fields, which would open.
            isHeard={!this.unitType.startsWith('P')}
            style={!below && !end && styles.body}
          >
            {this._renderBody()}
          </ReadonlyCover>
          {below}
          {end && <View onLayout={this.showEnd}>{end}</View>}
          {!footer && <RoomForFooter />}
        </KeyboardAwareScrollView>
        {footer && (
          <Foot>
            <View style={styles.footer}>{footer}</View>
          </Foot>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  unit: { flex: 1 },
  // What stays above it gives way first, as far as it can.
  belowTop: { flexGrow: 1, flexShrink: 1, flexBasis: MIN_BODY },
  page: { flexGrow: 1, padding: 15 },
  body: { flexGrow: 1 },
  footer: { marginBottom: 5 },
});
