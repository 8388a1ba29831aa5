import { Component, createRef } from 'react';

import { ArticleFrame, type ArticleFrameHandle } from '../shared/ArticleFrame';
import type { UnitProps } from '../types';
import { type PageData, SingleUnit } from './SingleUnitContainer';

/** A page of items about an article, which stays in view above them. */
export class ArticleUnitContainer extends Component<UnitProps<PageData>> {
  private readonly frame = createRef<ArticleFrameHandle>();

  override componentDidMount() {
    this.props.onMounted?.(this);
  }

  /** The runner moves on. */
  cleanUpAfterLeave() {
    this.frame.current?._stopPlayAudio();
  }

  _handleSubmit = () => {
    this.frame.current?._folderCover();
    this.frame.current?._stopPlayAudio();
  };

  override render() {
    const { data, cover, mode, settings, reportResultDone } = this.props;
    const isReadonly = Boolean(settings.answerVisible) || mode === 2;
    return (
      <ArticleFrame
        ref={this.frame}
        title={data.title}
        article={data.article}
        cover={cover}
        isClosed={isReadonly || Boolean(reportResultDone)}
        startsFolded={isReadonly}
        // For a bank of several rows, and the text with its gaps below it.
        room="45%"
      >
        <SingleUnit {...this.props} onSubmit={this._handleSubmit} />
      </ArticleFrame>
    );
  }
}
