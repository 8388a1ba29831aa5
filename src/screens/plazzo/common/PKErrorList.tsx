import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Speaker } from '#/components/media/Speaker';
import { AsrDiffText } from '#/components/speech/AsrDiffText';
import { FlatList } from '#/components/ui/FlatList';
import { ScalableText } from '#/components/ui/ScalableText';
import { Text } from '#/components/ui/Text';
import { SpokenPicture } from '#/images/SpokenPicture';
import { WhiteFlagPicture } from '#/images/WhiteFlagPicture';
import { locale } from '#/platform/locale';
import type { PKError, PKSide } from '#/services/rooms/types';
import { colors } from '../colors';
import { t } from './texts';

type Props = {
  data: PKSide;
  /** How fast the model sounds. */
  modelRate?: number;
};

/** What a player has lost points with. */
export function PKErrorList({ data: { giveup, errors }, modelRate }: Props) {
  if (giveup)
    return (
      <View style={styles.message}>
        <WhiteFlagPicture />
        <Text look="note">{t('sorry!')}</Text>
        <Text look="note">{t('throw in the sponge has no score')}</Text>
      </View>
    );
  if (!errors?.length)
    return (
      <View style={styles.message}>
        <SpokenPicture shows="perfect" />
        <Text look="large" style={styles.perfect}>
          {t('perfect')}
        </Text>
      </View>
    );
  return (
    <FlatList
      data={errors}
      keyExtractor={({ dialogIndex, sentenceIndex }) => `${dialogIndex}.${sentenceIndex}`}
      contentContainerStyle={styles.list}
      renderItem={({ item, index }) => (
        <ErrorCard error={item} number={`${index + 1}/${errors.length}`} modelRate={modelRate} />
      )}
    />
  );
}

type CardProps = { error: PKError; number: string; modelRate?: number };

function ErrorCard({ error, number, modelRate }: CardProps) {
  const { chars, totalChars, wholeWordCount = 0, deductScore, audioPath, audioUrl, nodeArray } = error;
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Text look="caption" style={styles.badge}>
          {number}
        </Text>
        <Text look="note">
          <Text look="strong" style={styles.lost}>
            {deductScore || '-0'}
          </Text>
          {` ${t('score')}`}
        </Text>
      </View>
      <View style={styles.line}>
        <ScalableText style={styles.text}>
          <Text ref={locale.inChinese} look="body">
            {chars}
          </Text>
          <Text look="note">{`  ${t('totalChars', { totalChars })}`}</Text>
        </ScalableText>
        {audioPath ? <Speaker kind="line" path={audioPath} rate={modelRate} /> : null}
      </View>
      <View style={styles.line}>
        {nodeArray ? (
          <ScalableText look="body" style={styles.text}>
            <AsrDiffText nodes={nodeArray} showRealAnswer style={styles.heard} />
            <Text look="note" style={styles.heard}>
              {`  ${t('totalChars', { totalChars: wholeWordCount })}`}
            </Text>
          </ScalableText>
        ) : (
          <ScalableText look="body" style={[styles.text, styles.nothing]}>
            {t('noRecognizedResult')}
          </ScalableText>
        )}
        {nodeArray && audioUrl ? <Speaker kind="line" isOwn path={audioUrl} /> : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  message: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: AppSizes.paddingXs },
  perfect: { color: colors.result.perfect },
  list: { padding: AppSizes.edge, gap: AppSizes.paddingSml },
  card: {
    gap: AppSizes.paddingSml,
    padding: AppSizes.edge,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingBottom: AppSizes.paddingSml,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: AppColors.border,
  },
  badge: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 10,
    color: AppColors.textPrimary,
    backgroundColor: AppColors.light,
  },
  lost: { color: colors.result.lost },
  line: { flexDirection: 'row', alignItems: 'center', gap: AppSizes.paddingSml, minHeight: 36 },
  text: { flex: 1 },
  heard: { color: colors.result.heard },
  nothing: { color: colors.result.nothing },
});
