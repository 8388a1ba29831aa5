import { StyleSheet, View } from 'react-native';

import { FIELD_TYPE } from '#/common/Constants';
import type { SentenceData } from '#/common/sentence/types';
import { SentenceView } from '#/components/chinese/SentenceView';
import { Speaker } from '#/components/media/Speaker';
import { readContent } from '#/services/homework/readContent';
import { parse } from '#/services/homework/UnitResultBuilder';
import { colors } from '../colors';
import { Picture } from '../shared/Picture';

export type Field = {
  /** A `FIELD_TYPE`, and its content as JSON text. */
  type: number;
  fieldPayload: string;
};

type Content = { sentences?: SentenceData[]; imagePath?: string; audioPath?: string } | null | undefined;

/** What can't be read, and kinds that are not known, leave their place empty. */
function FieldView({ type, fieldPayload }: Field) {
  const content = readContent(parse(fieldPayload)) as Content;
  switch (type) {
    case FIELD_TYPE.CHARSFIELD:
      return content?.sentences?.map((sentence, i) => (
        <SentenceView key={i} data={sentence} pinyinVisible={false} />
      ));
    case FIELD_TYPE.IMAGEFIELD:
      return <Picture path={content?.imagePath} resizeMode="contain" style={styles.picture} />;
    case FIELD_TYPE.AUDIOFIELD:
      return content?.audioPath ? (
        <View style={styles.sound}>
          <Speaker path={content.audioPath} color={colors.articleSound} />
        </View>
      ) : null;
  }
  return null;
}

/** An article of texts, pictures and sounds. */
export const RichArticleView = ({ richArticleChildren }: { richArticleChildren: Field[] }) => (
  <View style={styles.article}>
    {richArticleChildren.map((field, i) => (
      <View key={i} style={styles.field}>
        <FieldView {...field} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  article: { padding: 10, borderRadius: 8, backgroundColor: colors.article },
  field: { marginVertical: 5 },
  picture: { width: 100, height: 100, alignSelf: 'center' },
  sound: { alignItems: 'center' },
});
