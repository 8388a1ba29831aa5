import { StyleSheet } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppSizes } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { HeaderButton } from '#/components/ui/Header';
import { ListGroup } from '#/components/ui/ListRow';
import { Page } from '#/components/ui/Page';
import { RadioGroup } from '#/components/ui/RadioGroup';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { NavigationService } from '#/navigation/NavigationService';
import { textsOf } from '#/translations/textsOf';
import { languageScreen } from './reducer';

const { save } = languageScreen.steps;

/** Each in its own words, so that whoever is lost in the other finds it. */
const languages = [
  { value: 'zh', label: '简体中文' },
  { value: 'en', label: 'English' },
];

const leave = () => NavigationService.navigateToPage(null, NamespaceRegistry.screens.me.default);

class LanguageScreenView extends BaseAuthorizedScreen<PropsOf<typeof languageScreen>> {
  /** Whatever the device remembers, there is something to choose. */
  override get loadScreenActionTypes() {
    return [];
  }

  override load() {
    this.props.loadScreenViewAsync();
  }

  override get actionHandlers() {
    return {
      ...on(languageScreen.steps.loadScreenView, {}),
      ...on(save, {
        done: () => {
          // The properties are still in the language before.
          ToastHelper.success(textsOf('screens.me.language')('successSetting'));
          leave();
        },
        error: ({ error }) => this.displayAsyncActionError(error, 'saveLanguageFailure'),
      }),
    };
  }

  private save = () => {
    const { localState, saveAsync } = this.props;
    if (localState.language && !this.isActionExecuting(save))
      saveAsync({ code: localState.language }, this.tellAnywhere);
  };

  override renderScreen() {
    const { t, localState, selectLang } = this.props;
    return (
      <Page>
        <AppHeader
          title={t('language')}
          onBack={leave}
          right={<HeaderButton title={t('save')} onPress={this.save} />}
        />
        <ListGroup first>
          <RadioGroup
            style={styles.choices}
            options={languages}
            value={localState.language}
            onChange={(val) => selectLang({ val })}
          />
        </ListGroup>
      </Page>
    );
  }
}

export const LanguageScreen = connectScreen(LanguageScreenView, languageScreen);

const styles = StyleSheet.create({
  choices: { paddingVertical: AppSizes.paddingXs, paddingHorizontal: AppSizes.edge },
});
