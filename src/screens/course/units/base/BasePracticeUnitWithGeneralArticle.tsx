import { createRef } from 'react';
import type { View } from 'react-native';

import type { TextsByLanguage } from '#/common/utils/language';
import { phoneColumn } from '#/platform/phoneColumn';
import {
  type Article,
  ArticleFrame,
  type ArticleFrameHandle,
  shareOfQuestions,
} from '../shared/ArticleFrame';
import { MIN_BODY } from './BaseStandardUnit';
import { SubmitUnitBase } from './SubmitUnitBase';

/** What the content of all exercises about an article begins with. */
export type ArticleData = { title?: TextsByLanguage | null; article?: Article | null };

/** How much answers need to be looked at. A review leaves the rest to the article. */
export const MIN_ANSWERS = MIN_BODY + 95;

/** All questions about an article, which stays in view above them. */
export abstract class BasePracticeUnitWithGeneralArticle<
  Data extends ArticleData,
  Answer,
  State = object,
> extends SubmitUnitBase<Data, Answer, State> {
  /** Of the questions. */
  protected readonly width = phoneColumn.size().width * shareOfQuestions(this.data.article, this.props.cover);
  private readonly frame = createRef<ArticleFrameHandle>();
  private readonly nodeRefs = new Map<string, View>();

  /** Whether the exercise itself keeps from being used what can't be answered any more. Else a cover lies over it. */
  protected get noReadonlyOverlay() {
    return false;
  }

  protected override get isCovered() {
    return this.isClosed && !this.noReadonlyOverlay;
  }

  /** How much the questions need at least, together with what stays in view above them. */
  protected get room() {
    return MIN_BODY;
  }

  override componentDidMount() {
    this.props.onMounted?.(this);
  }

  /** The runner moves on. */
  cleanUpAfterLeave() {
    this.frame.current?._stopPlayAudio();
  }

  protected override beforeSubmit() {
    this.frame.current?._folderCover();
    this.frame.current?._stopPlayAudio();
    super.beforeSubmit();
  }

  /** Of a view that `scrollToFocusedInput` will look for. */
  protected setNodeRefs(key: string, view: View | null) {
    if (view) this.nodeRefs.set(key, view);
    else this.nodeRefs.delete(key);
  }

  /**
   * Keeps views above the keyboard and the sheet upon it. Each matters more than the one before. Fields in which one types
   * come up by themselves.
   */
  protected scrollToFocusedInput(...keys: string[]) {
    this.scroll.current?.scrollToFocusedInput(...keys.map((key) => this.nodeRefs.get(key)));
  }

  override render() {
    const { title, article } = this.data;
    const { cover, comments } = this.props;
    return (
      <ArticleFrame
        ref={this.frame}
        title={title}
        article={article}
        cover={cover}
        isClosed={this.isClosed}
        hasComments={Boolean(comments)}
        // Where there are none, a notice stands in their place, with its picture.
        room={this.hasTask ? this.room : '45%'}
      >
        {super.render()}
      </ArticleFrame>
    );
  }
}
