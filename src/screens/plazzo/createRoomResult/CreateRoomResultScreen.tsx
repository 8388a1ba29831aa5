import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { Button } from '#/components/ui/Button';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { Text } from '#/components/ui/Text';
import { CongratulationsPicture } from '#/images/CongratulationsPicture';
import { NavigationService } from '#/navigation/NavigationService';
import { JoinRoomView } from '../common/JoinRoomView';
import { plainPage } from '../common/plainPage';
import { RoomPageScreen } from '../common/RoomPageScreen';

const { plazzo } = NamespaceRegistry.screens;
const createRoomResult = plainPage(plazzo.createRoomResult);

/** The new room is there, and waits for its owner. */
class CreateRoomResultScreenView extends RoomPageScreen<PropsOf<typeof createRoomResult>> {
  private joiner = createRef<JoinRoomView>();

  override renderScreen() {
    const { t } = this.props;
    return (
      <Page>
        <AppHeader
          closes
          backgroundColor={AppColors.accent}
          bottomColor="transparent"
          androidStatusBarColor={AppColors.accent}
          onBack={() => NavigationService.navigateToPage(this, plazzo.default)}
        />
        <ScrollView contentContainerStyle={styles.column}>
          <View style={styles.band} />
          <View style={styles.card}>
            <CongratulationsPicture />
            <Text look="title" style={styles.text}>
              {t('Congratulations! Create room success!')}
            </Text>
            <Button
              title={t('Join room')}
              style={styles.button}
              onPress={() => this.joiner.current?.joinRoom(this.params.result)}
            />
          </View>
        </ScrollView>
        <JoinRoomView ref={this.joiner} barStyle="light-content" barColor={AppColors.accent} />
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  column: { padding: AppSizes.edge },
  band: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: 120,
    backgroundColor: AppColors.accent,
  },
  card: {
    alignItems: 'center',
    gap: AppSizes.padding,
    alignSelf: 'center',
    width: '100%',
    maxWidth: AppSizes.column,
    padding: 30,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
  text: { textAlign: 'center' },
  button: { minWidth: 200 },
});

export const CreateRoomResultScreen = connectScreen(CreateRoomResultScreenView, createRoomResult);
