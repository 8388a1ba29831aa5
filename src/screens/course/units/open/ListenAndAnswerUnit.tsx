import { StyleSheet, View } from 'react-native';

import type { WordData } from '#/common/sentence/types';
import { AppSizes } from '#/common/theme';
import { buildFilePathInUnits } from '#/common/utils/files';
import { AudioPlayerBar } from '#/components/media/AudioPlayerBar';
import { OneAnswerUnitBase } from '../base/OneAnswerUnitBase';
import { Phrases, usesPhrases } from './Phrases';

type Data = {
  article?: { audioPath?: string | null };
  /** PSAC1 alone has them. */
  phrases?: WordData[];
};

/** What is heard gets a free answer in writing. In PSAC1 that uses some given phrases. */
export class ListenAndAnswerUnit extends OneAnswerUnitBase<Data> {
  override get isWhole() {
    return super.isWhole && usesPhrases(this.data.phrases ?? [], this.userResult.answer);
  }

  /** Only the answer is: what stands above it stays in use. */
  override get isCovered() {
    return this.isReadonly;
  }

  override _renderFixedTop() {
    const { article, phrases } = this.data;
    return (
      <View ref={this.props.fixedTop} style={styles.top}>
        <AudioPlayerBar url={article?.audioPath ? buildFilePathInUnits(article.audioPath) : ''} />
        {phrases && <Phrases of={phrases} />}
      </View>
    );
  }

  renderTask() {
    return null;
  }
}

const styles = StyleSheet.create({ top: { marginTop: 10, marginHorizontal: AppSizes.edge } });
