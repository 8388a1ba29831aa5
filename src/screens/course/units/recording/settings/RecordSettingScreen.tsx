import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { HeaderButton } from '#/components/ui/Header';
import { Layer } from '#/components/ui/Layer';
import { ListGroup } from '#/components/ui/ListRow';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { SettingRow } from '#/components/ui/SettingRow';
import { Switch } from '#/components/ui/Switch';
import { Text } from '#/components/ui/Text';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { NavigationService } from '#/navigation/NavigationService';
import type { RecordSetting } from '#/services/homework/store/types';
import { AIDS, type Aid, hasSameAids, levelOfRecordSetting, switchAid } from './aids';
import { recordSettingScreen } from './reducer';

const { saveRecordSetting } = recordSettingScreen.steps;

type Props = PropsOf<typeof recordSettingScreen> & {
  /**
   * Lays the settings over the screen that shows them, in place of a page of their own. It is told whether another
   * setting holds from now on, and what to say of it; then it takes them away.
   */
  onClose?: (isChanged: boolean, message?: string) => void;
};

/** With how much help a student speaks, and how hard that is. */
class RecordSettingScreenView extends BaseAuthorizedScreen<Props, { chosen?: RecordSetting }> {
  override state: { chosen?: RecordSetting } = {};

  override load() {
    this.props.loadScreenViewAsync();
  }

  override get actionHandlers() {
    return on(saveRecordSetting, {
      done: () => this.close(true),
      error: ({ error }) => {
        // The screen goes, and its own messages with it.
        ToastHelper.danger({ text: error.message, duration: 15_000 });
        this.close(false);
      },
    });
  }

  /** Nothing of it holds before it is saved. */
  private get setting() {
    return this.state.chosen ?? this.props.localState.recordSetting;
  }

  private choose(aid: Aid, isOn: boolean) {
    this.setState({ chosen: switchAid(this.setting, aid, isOn) });
  }

  private close(isChanged: boolean) {
    const { onClose, t } = this.props;
    if (!onClose) NavigationService.goBack();
    else if (isChanged) onClose(true, t('difficultySettingChanged'));
    else onClose(false);
  }

  private leave = () => this.close(false);

  private save = () => {
    const { localState, saveRecordSettingAsync } = this.props;
    if (this.isActionExecuting(saveRecordSetting)) return;
    if (hasSameAids(this.setting, localState.recordSetting)) this.leave();
    else saveRecordSettingAsync(this.setting);
  };

  override renderScreen() {
    const { onClose, t } = this.props;
    if (!onClose) return this.renderPage();
    return (
      <Layer visible label={t('difficultySetting')} onBack={this.leave}>
        {this.renderPage()}
      </Layer>
    );
  }

  private renderPage() {
    const { onClose, t } = this.props;
    return (
      <Page>
        <AppHeader
          title={t('difficultySetting')}
          closes={!!onClose}
          onBack={this.leave}
          right={this.isLoaded && <HeaderButton title={t('save')} onPress={this.save} />}
        />
        {this.isLoaded ? this.renderSetting() : <LoadingIndicator />}
      </Page>
    );
  }

  private renderSetting() {
    const { t } = this.props;
    return (
      <ScrollView>
        <View style={styles.level}>
          <Text look="large" style={styles.number}>
            {levelOfRecordSetting(this.setting)}
          </Text>
          <Text look="note">{t('currentDifficultyLevel')}</Text>
        </View>
        <ListGroup>
          {AIDS.map((aid, index) => (
            <SettingRow
              key={aid}
              label={t(aid)}
              last={index === AIDS.length - 1}
              value={
                <Switch
                  accessibilityLabel={t(aid)}
                  value={Boolean(this.setting[aid])}
                  busy={this.isActionExecuting(saveRecordSetting)}
                  onValueChange={(isOn) => this.choose(aid, isOn)}
                />
              }
            />
          ))}
        </ListGroup>
      </ScrollView>
    );
  }
}

export const RecordSettingScreen = connectScreen(RecordSettingScreenView, recordSettingScreen);

const styles = StyleSheet.create({
  level: { alignItems: 'center', padding: AppSizes.padding, backgroundColor: AppColors.cardBackground },
  number: { color: AppColors.ground.danger },
});
