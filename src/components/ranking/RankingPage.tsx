import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { SpeakerButton } from '#/components/media/Speaker';
import { sound } from '#/components/media/sound';
import { AppHeader } from '#/components/ui/AppHeader';
import { Avatar, type UserIcon } from '#/components/ui/Avatar';
import { FlatList } from '#/components/ui/FlatList';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { Text } from '#/components/ui/Text';
import { MedalPicture } from '#/images/MedalPicture';
import { TrophyPicture } from '#/images/TrophyPicture';
import { colors } from './colors';
import { recordingsOf, type SpokenWork } from './recordings';

/** Somebody's place in one spoken exercise. */
export type RankEntry = SpokenWork & {
  rank: string;
  fullName: string;
  icon?: UserIcon | null;
  totalScore?: number;
};

type Props = {
  t: (key: string) => string;
  /** Nothing as long as they are on their way. */
  entries?: RankEntry[];
  onBack: () => void;
};

/** Plays the recordings one after the other. One that can't be played counts as heard. */
function playAll([path, ...rest]: string[], onEnd: () => void) {
  if (path === undefined) return onEnd();
  const goOn = () => playAll(rest, onEnd);
  sound.play(path, { onEnd: goOn, onError: goOn });
}

/** Who did best in an exercise, and how they sound. */
export function RankingPage({ t, entries, onBack }: Props) {
  const [heard, setHeard] = useState<number>();
  const playing = sound.usePlaying();
  const press = (row: number, entry: RankEntry) => {
    sound.stop();
    if (heard === row && playing) return;
    setHeard(row);
    playAll(recordingsOf(entry), () => setHeard(undefined));
  };
  return (
    <Page style={styles.page}>
      <AppHeader
        title={t('classrank')}
        onBack={onBack}
        backgroundColor={AppColors.accent}
        androidStatusBarColor={AppColors.accent}
        bottomColor="transparent"
      />
      <View style={styles.banner}>
        <Text look="title" style={styles.motto}>
          {t('classrankdesc')}
        </Text>
        <TrophyPicture />
      </View>
      <View style={styles.sheet}>
        <View style={styles.head}>
          <Text look="note" style={styles.rank}>
            {t('rank')}
          </Text>
          <Text look="note" style={styles.name}>
            {t('user')}
          </Text>
          <Text look="note">{t('score')}</Text>
          <Text look="note" style={styles.audio}>
            {t('audio')}
          </Text>
        </View>
        <FlatList
          data={entries}
          // The places don't change, and two may share one.
          keyExtractor={(_, row) => String(row)}
          getItemLayout={(_, index) => ({ index, length: ROW, offset: ROW * index })}
          renderItem={({ item: entry, index: row }) => {
            const place = Number(entry.rank);
            return (
              <View style={styles.row}>
                <View style={styles.rank}>
                  <View style={styles.medal}>
                    {(place === 1 || place === 2 || place === 3) && <MedalPicture place={place} />}
                  </View>
                  <Text look="body">{place < 10 ? `0${place}` : entry.rank}</Text>
                </View>
                {entry.icon && <Avatar icon={entry.icon} size={30} radius={6} />}
                <Text look="body" numberOfLines={2} style={styles.name}>
                  {entry.fullName}
                </Text>
                <Text look="strong" style={styles.score}>
                  {Math.round(entry.totalScore ?? 0)}
                  <Text look="caption">{` ${t('points')}`}</Text>
                </Text>
                <View style={styles.audio}>
                  <SpeakerButton
                    kind="line"
                    color={colors.speaker}
                    playing={heard === row && playing ? { key: playing.path, time: playing.time } : null}
                    onPress={() => press(row, entry)}
                  />
                </View>
              </View>
            );
          }}
        />
      </View>
      {!entries && <LoadingIndicator />}
    </Page>
  );
}

const ROW = 60;

const styles = StyleSheet.create({
  page: { backgroundColor: AppColors.accent },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.paddingSml,
    paddingHorizontal: AppSizes.edge,
    paddingBottom: AppSizes.paddingSml,
  },
  motto: { flex: 1 },
  sheet: {
    flex: 1,
    paddingHorizontal: AppSizes.edge,
    borderTopLeftRadius: AppSizes.corner,
    borderTopRightRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: AppSizes.paddingSml, minHeight: 44 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.paddingSml,
    height: ROW,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: AppColors.border,
  },
  rank: { flexDirection: 'row', alignItems: 'center', gap: 5, width: 46 },
  medal: { width: 17 },
  name: { flex: 1 },
  score: { color: AppColors.ground.danger },
  audio: { width: 44, alignItems: 'center', textAlign: 'center' },
});
