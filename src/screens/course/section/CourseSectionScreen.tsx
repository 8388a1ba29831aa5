import { Image, StyleSheet, View } from 'react-native';

import type { ApiError } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { HeaderButton } from '#/components/ui/Header';
import { ListPage } from '#/components/ui/ListPage';
import { LoadingPage } from '#/components/ui/LoadingPage';
import { Text } from '#/components/ui/Text';
import { TurningRing } from '#/components/ui/TurningRing';
import { NavigationService } from '#/navigation/NavigationService';
import { Icon } from '#/platform/icons';
import { courseSection, type Fetching } from './reducer';
import { fetchSectionPackage } from './sectionPackage';

const { course } = NamespaceRegistry.screens;
const { loadScreenView, zip, download, extract } = courseSection.steps;

/** The exercises of a section, each to be tried on its own. Its files can be taken along. */
class CourseSectionScreenView extends BaseAuthorizedScreen<PropsOf<typeof courseSection>> {
  private readonly leaving = new AbortController();
  /** The package that was asked for last. */
  private wanted: Fetching | undefined;

  override load() {
    this.props.loadScreenViewAsync({ id: this.params.id });
  }

  override componentWillUnmount() {
    this.leaving.abort();
    super.componentWillUnmount();
  }

  override get actionHandlers() {
    const { downloadAsync, extractAsync } = this.props;
    const error = ({ error }: { error: ApiError }) => this.displayError(error);
    return {
      ...on(loadScreenView, {}),
      ...on(zip, { done: () => this.wanted && downloadAsync(this.wanted), error }),
      ...on(download, { done: () => this.wanted && extractAsync(this.wanted), error }),
      ...on(extract, { done: () => this.load(), error }),
    };
  }

  private fetch = () => {
    const left = this.leaving.signal;
    const section = fetchSectionPackage(this.params, (data) => {
      if (!left.aborted) this.props.setProgress({ data });
    });
    this.wanted = { section, left };
    this.props.zipAsync(this.wanted);
  };

  override renderScreen() {
    const { t, localState } = this.props;
    if (!this.isActionDone(loadScreenView)) return <LoadingPage />;
    const isFetching = [zip, download, extract].some((step) => this.isActionExecuting(step));
    return (
      <ListPage
        right={
          isFetching ? (
            <View style={styles.ring}>
              <TurningRing radius={11} borderWidth={2} percentage={0.3} />
            </View>
          ) : (
            <HeaderButton icon="download-outline" accessibilityLabel={t('download')} onPress={this.fetch} />
          )
        }
        entries={localState.units.map((unit) => ({
          title: unit.unitType,
          note: unit.title,
          left: unit.photoUrl ? (
            <Image source={{ uri: unit.photoUrl }} style={styles.picture} />
          ) : (
            <View style={[styles.picture, styles.missing]}>
              <Icon name="create-outline" size={22} color={AppColors.outline} />
            </View>
          ),
          onPress: () => NavigationService.navigateToPage(this, course.unitview, { unit }),
        }))}
      >
        {isFetching && (
          <Text look="note" role="status" style={styles.progress}>
            {t('downloadingProgress', { num: localState.progressNum })}
          </Text>
        )}
      </ListPage>
    );
  }
}

export const CourseSectionScreen = connectScreen(CourseSectionScreenView, courseSection);

const styles = StyleSheet.create({
  ring: { width: AppSizes.touch, alignItems: 'center' },
  progress: { padding: AppSizes.paddingSml, textAlign: 'center' },
  picture: { width: 48, height: 48, borderRadius: 5, backgroundColor: AppColors.avatar },
  missing: { alignItems: 'center', justifyContent: 'center' },
});
