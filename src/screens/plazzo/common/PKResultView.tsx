import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { sound } from '#/components/media/sound';
import { Button } from '#/components/ui/Button';
import { Footer } from '#/components/ui/Page';
import { Pager } from '#/components/ui/Pager';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { Gradient } from '#/platform/gradient';
import { Icon } from '#/platform/icons';
import type { PKResult, PKSide } from '#/services/rooms/types';
import { colors } from '../colors';
import { PKErrorList } from './PKErrorList';
import { t } from './texts';
import { Versus } from './Versus';

type Props = { result: PKResult; onClose: () => void };

/** How a battle has ended: who won, both scores, and what has cost points. */
export function PKResultView({ result, onClose }: Props) {
  const { user1, user2, audioRateOfRobot } = result;
  const [page, setPage] = useState(0);
  const sides = [user1, user2];
  useEffect(() => sound.stop, []);
  return (
    <View style={styles.view}>
      <Gradient colors={[colors.result.top, colors.result.bottom]} style={styles.band}>
        <Outcome lead={Number(user1.score) - Number(user2.score)} />
        <View style={styles.panel}>
          <Versus user1={user1} user2={user2} iconSize={60} color={AppColors.textWhite} />
          <View style={styles.scores}>
            {sides.map(({ score }, role) => (
              <Text key={role === 0 ? 'user1' : 'user2'} look="large" style={{ color: colors.role[role] }}>
                {score}
              </Text>
            ))}
          </View>
        </View>
      </Gradient>
      <Tabs sides={sides} page={page} onPage={setPage} />
      <Pager page={page} onPage={setPage} dotsBottom={false}>
        <PKErrorList data={user1} modelRate={audioRateOfRobot} />
        <PKErrorList data={user2} modelRate={audioRateOfRobot} />
      </Pager>
      <Footer>
        <Button title={t('goBackRoom')} style={styles.button} onPress={onClose} />
      </Footer>
    </View>
  );
}

/** A cup over the side that leads; between both when nobody does. */
const Outcome = ({ lead }: { lead: number }) => (
  <View
    style={[styles.outcome, { justifyContent: lead > 0 ? 'flex-start' : lead < 0 ? 'flex-end' : 'center' }]}
  >
    <Icon name={lead === 0 ? 'ribbon' : 'trophy'} size={20} color={colors.result.perfect} />
    <Text look="strong" style={styles.won}>
      {t(lead === 0 ? 'draw' : 'win')}
    </Text>
  </View>
);

type TabsProps = { sides: PKSide[]; page: number; onPage: (page: number) => void };

const Tabs = ({ sides, page, onPage }: TabsProps) => (
  <View accessibilityRole="tablist" style={styles.tabs}>
    {sides.map(({ name }, index) => (
      <Touchable
        key={index === 0 ? 'user1' : 'user2'}
        accessibilityRole="tab"
        aria-selected={index === page}
        hitSlop={7}
        style={[styles.tab, index === page && styles.chosen]}
        onPress={() => onPage(index)}
      >
        <Text look="note" numberOfLines={1} style={styles.tabName}>
          {name}
        </Text>
        <Text look="note" style={styles.tabText}>{` ${t('errors')}`}</Text>
      </Touchable>
    ))}
  </View>
);

const styles = StyleSheet.create({
  view: { flex: 1, backgroundColor: AppColors.background },
  band: { paddingHorizontal: AppSizes.padding, gap: AppSizes.paddingSml },
  outcome: { flexDirection: 'row', alignItems: 'center', gap: AppSizes.paddingXs, paddingHorizontal: 10 },
  won: { color: colors.result.perfect },
  panel: { paddingBottom: AppSizes.edge, gap: AppSizes.paddingSml },
  scores: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: AppSizes.edge },
  tabs: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: AppSizes.paddingSml,
    paddingVertical: AppSizes.paddingSml,
    paddingHorizontal: AppSizes.edge,
    backgroundColor: AppColors.cardBackground,
  },
  tab: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 30,
    paddingHorizontal: 14,
    borderRadius: 16,
  },
  chosen: { backgroundColor: AppColors.accent },
  tabName: { maxWidth: AppSizes.screen.width / 2 - 100, color: AppColors.textPrimary, fontWeight: '600' },
  tabText: { color: AppColors.textPrimary, fontWeight: '600' },
  button: { flex: 1, maxWidth: AppSizes.column },
});
