import type { WithTranslation } from 'react-i18next';
import { Pressable, StatusBar, StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { BaseView } from '#/components/base/BaseView';
import { Button } from '#/components/ui/Button';
import { Pager } from '#/components/ui/Pager';
import { Text } from '#/components/ui/Text';
import { SafeAreaView } from '#/platform/safeArea';
import { translated } from '#/translations/translated';
import { texts } from '../colors';
import { AnywherePicture, PracticePicture, TeacherPicture } from './pictures';

const pages = [PracticePicture, TeacherPicture, AnywherePicture];
const last = pages.length - 1;
const isNarrow = AppSizes.screen.width < 360;

type Props = WithTranslation & {
  /** Pressed through to the end. */
  viewAppIntroduction: () => void;
};

/** What a new student sees first. */
class Introduction extends BaseView<Props> {
  override state = { page: 0 };

  override get viewName() {
    return 'introductionView';
  }

  private readonly show = (page: number) => this.setState({ page });

  override render() {
    const { t, viewAppIntroduction } = this.props;
    return (
      <SafeAreaView style={styles.page}>
        <StatusBar barStyle="dark-content" />
        <Pager page={this.state.page} onPage={this.show}>
          {pages.map((Picture, index) => (
            // A mouse can't swipe.
            <Pressable
              key={Picture.name}
              accessible={false}
              tabIndex={-1}
              style={[styles.column, index === last && styles.last]}
              onPress={() => this.show(Math.min(index + 1, last))}
            >
              <Picture width={AppSizes.screen.widthNinetyPercent} />
              <View style={styles.words}>
                <Text accessibilityRole="header" style={styles.title}>
                  {t(`IntroductionTitle${index + 1}`).toUpperCase()}
                </Text>
                <Text style={styles.detail}>{t(`IntroductionDetail${index + 1}`)}</Text>
                {index === last && (
                  <Button
                    title={t('EnjoyApp')}
                    style={[styles.enjoy, { backgroundColor: AppColors.brand.primary }]}
                    onPress={viewAppIntroduction}
                  />
                )}
              </View>
            </Pressable>
          ))}
        </Pager>
      </SafeAreaView>
    );
  }
}

export const IntroductionView = translated(NamespaceRegistry.screens.introductionView, Introduction);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.cardBackground },
  column: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: AppSizes.padding,
    paddingBottom: AppSizes.touch,
  },
  last: { cursor: 'auto' },
  // As high on every page, so that the pictures stay in line.
  words: { alignItems: 'center', minHeight: isNarrow ? 228 : 180 },
  title: {
    ...(isNarrow ? texts.narrowTitle : texts.title),
    marginTop: AppSizes.paddingSml,
    textAlign: 'center',
  },
  detail: {
    ...texts.detail,
    maxWidth: 420,
    marginTop: AppSizes.paddingSml,
    color: AppColors.textQuiet,
    textAlign: 'center',
  },
  enjoy: { width: 160, marginTop: 20, borderRadius: 6 },
});
