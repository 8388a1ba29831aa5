import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { HeaderButton } from '#/components/ui/Header';
import { Page } from '#/components/ui/Page';
import { NavigationService } from '#/navigation/NavigationService';
import { defineScreen } from '#/store/defineScreen';

const { message, network } = NamespaceRegistry.screens;

const classMessage = defineScreen(message.default, {});

/** The place of a class's conversation, which is still empty. It leads to the members. Nothing leads here. */
class ClassMessageScreenView extends BaseAuthorizedScreen<PropsOf<typeof classMessage>> {
  private _handleGoToNetwork = () => {
    const { classId, title } = this.params;
    NavigationService.navigateToPage(this, network.default, { classId, title });
  };

  override renderScreen() {
    return (
      <Page>
        <AppHeader
          title={this.params.title}
          onBack={NavigationService.goBack}
          right={
            <HeaderButton
              icon="ellipsis-horizontal"
              accessibilityLabel="班级成员"
              onPress={this._handleGoToNetwork}
            />
          }
        />
      </Page>
    );
  }
}

export const ClassMessageScreen = connectScreen(ClassMessageScreenView, classMessage);
