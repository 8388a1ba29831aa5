import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { NavigationService } from '#/navigation/NavigationService';
import { PKResultPage } from '../common/PKResultPage';
import { plainPage } from '../common/plainPage';
import { RoomPageScreen } from '../common/RoomPageScreen';

const pkResult = plainPage(NamespaceRegistry.screens.plazzo.pkResult);

/** How a battle has ended, as a screen of its own. */
class PKResultScreenView extends RoomPageScreen<PropsOf<typeof pkResult>> {
  override renderScreen() {
    return <PKResultPage result={this.params?.result} onClose={NavigationService.goBack} />;
  }
}

export const PKResultScreen = connectScreen(PKResultScreenView, pkResult);
