import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { type Navigation, NavigationActionKind, NavigationService } from '#/navigation/NavigationService';
import { Icon } from '#/platform/icons';
import { SafeAreaView } from '#/platform/safeArea';

const { navigateByAction, navigateToPage } = NavigationService;
const leave = NavigationService.goBack;
const goHome = () => navigateByAction(null, NavigationActionKind.RESET, NamespaceRegistry.navigators.main);
const openGallery = () => navigateToPage(null, 'gallery');

/** Stands in for every screen that isn't there yet. */
export const UnbuiltScreen = ({ navigation }: { navigation: Navigation }) => (
  <SafeAreaView style={styles.page}>
    <View style={styles.card}>
      <Icon name="construct-outline" size={36} color={AppColors.accent} />
      <Text look="note" style={styles.name}>
        {navigation.state.routeName}
      </Text>
      <View style={styles.buttons}>
        <Touchable style={styles.button} accessibilityLabel="Back" onPress={leave}>
          <Icon name="arrow-back" size={24} color={AppColors.link} />
        </Touchable>
        <Touchable style={styles.button} accessibilityLabel="Home" onPress={goHome}>
          <Icon name="home-outline" size={24} color={AppColors.link} />
        </Touchable>
        {__DEV__ && (
          <Touchable style={styles.button} accessibilityLabel="Gallery" onPress={openGallery}>
            <Icon name="color-palette-outline" size={24} color={AppColors.link} />
          </Touchable>
        )}
      </View>
    </View>
  </SafeAreaView>
);

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: AppSizes.padding,
    backgroundColor: AppColors.background,
  },
  card: {
    alignSelf: 'stretch',
    alignItems: 'center',
    gap: AppSizes.edge,
    padding: AppSizes.padding,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
  name: { textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: AppSizes.padding },
  button: {
    width: AppSizes.touch,
    height: AppSizes.touch,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
