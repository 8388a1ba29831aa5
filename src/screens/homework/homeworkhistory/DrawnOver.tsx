import { type ReactNode, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { AppSizes } from '#/common/theme';
import { buildFilePathInUnits } from '#/common/utils/files';
import { ScrollView } from '#/components/ui/ScrollView';
import { TabStrip } from '#/components/ui/TabStrip';
import { textsOf } from '#/translations/textsOf';
import type { TeacherComments } from './answeredUnit';

const t = textsOf('screens.homework.homeworkhistory');

type Props = {
  shot: NonNullable<TeacherComments['unitScreenShot']>;
  /** The answer itself. */
  children: ReactNode;
};

/** An answer that the teacher has drawn over: first with the strokes of the pen, then as the student gave it. */
export function DrawnOver({ shot: { width, height, uri }, children }: Props) {
  const [tab, setTab] = useState(0);
  const layers = [uri?.background, uri?.handwrite].filter((path) => !!path);
  if (layers.length === 0) return children;
  return (
    <>
      <TabStrip titles={[t('comments'), t('original')]} current={tab} onPress={setTab} />
      {tab === 0 ? (
        <ScrollView contentContainerStyle={styles.page}>
          <View
            accessible
            accessibilityRole="image"
            accessibilityLabel={t('handWriteComments')}
            style={[styles.picture, { width, aspectRatio: width / height }]}
          >
            {layers.map((path) => (
              <Image
                key={path}
                source={{ uri: buildFilePathInUnits(path) }}
                resizeMode="stretch"
                style={styles.layer}
              />
            ))}
          </View>
        </ScrollView>
      ) : (
        children
      )}
    </>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', padding: AppSizes.paddingSml },
  picture: { maxWidth: '100%' },
  layer: { position: 'absolute', width: '100%', height: '100%' },
});
