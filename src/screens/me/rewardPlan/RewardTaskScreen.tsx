import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppSizes } from '#/common/theme';
import { Button } from '#/components/ui/Button';
import { Text } from '#/components/ui/Text';
import { NavigationService } from '#/navigation/NavigationService';
import type { Destination } from '#/navigation/params';
import { PlanCard } from '../common/PlanCard';
import { PastPlans, PlanList } from '../common/PlanList';

const { me, course } = NamespaceRegistry.screens;

const open =
  (...to: Destination) =>
  () =>
    NavigationService.goTo(to);

/** A page of samples, in English only, that leads to the real ones. Nothing leads here. */
export const RewardTaskScreen = () => (
  <PlanList title="Reward Task" isLoaded>
    {() => (
      <>
        <View style={styles.ways}>
          <Button kind="outline" title="Set Reward Task" onPress={open(me.setRewardPlan)} />
          <Text look="note" style={styles.note}>
            You have a study task, go and set a reward task
          </Text>
          <Button kind="success" title="Study Start" onPress={open(course.list)} />
        </View>
        <PastPlans title="History">
          {[1, 2].map((sample) => (
            <PlanCard
              key={sample}
              title="40 minutes 4 times Every Week"
              notes={['Prize: A day at the zoo']}
              results={['Number of tasks completed: 3']}
              onPress={open(me.rewardHistory)}
            />
          ))}
        </PastPlans>
      </>
    )}
  </PlanList>
);

const styles = StyleSheet.create({
  ways: { alignSelf: 'center', gap: AppSizes.paddingSml, maxWidth: 300 },
  note: { textAlign: 'center' },
});
