import { Component } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppConfig } from '#/common/AppConfig';
import { NOTIFIED_VERSION_STORAGE_KEY } from '#/common/Constants';
import { Logger } from '#/common/Logger';
import { StorageEngine } from '#/common/StorageEngine';
import { AppSizes } from '#/common/theme';
import { isVersionNewerThan } from '#/common/utils/versions';
import { UpgradePicture } from '#/images/UpgradePicture';
import { links } from '#/platform/links';
import { t } from '#/translations';
import { CommonModal } from './CommonModal';
import { Text } from './Text';

/** Offers a newer version of the app, each version once. The app's root holds the only one. */
export class CommonUpgradeModal extends Component {
  static instance: CommonUpgradeModal | null = null;

  static checkIfNeedUpgrade(latest: string, link: string) {
    CommonUpgradeModal.announce(latest, link).catch(Logger.log);
  }

  private static async announce(latest: string, link: string) {
    const { instance } = CommonUpgradeModal;
    if (!isVersionNewerThan(latest, AppConfig.APP_CLIENT_VERSION) || !instance?.dialog) return;
    const storage = StorageEngine(NOTIFIED_VERSION_STORAGE_KEY);
    const announced = await storage.load<unknown>();
    if (typeof announced === 'string' && !isVersionNewerThan(latest, announced)) return;
    await storage.save(latest);
    instance.show(latest, link);
  }

  private dialog: CommonModal | null = null;
  private downloadLink: string | null = null;

  override componentDidMount() {
    CommonUpgradeModal.instance = this;
  }

  override componentWillUnmount() {
    CommonUpgradeModal.instance = null;
  }

  hide = () => this.dialog?.hide();

  private show(version: string, link: string) {
    this.downloadLink = link;
    this.dialog?.show({
      showConfirmButton: true,
      confirmButtonText: t('components.ui.commonUpgradeModal:Upgrade'),
      onConfirmButtonPress: this.upgrade,
      showCancelButton: true,
      onCancelButtonPress: this.hide,
      body: (
        <View style={styles.body}>
          <UpgradePicture size={Math.min(180, AppSizes.screen.widthTwoThirds)} />
          <Text look="note" style={styles.note}>
            {t('components.ui.commonUpgradeModal:UpgradeNote', { version })}
          </Text>
        </View>
      ),
    });
  }

  private upgrade = () => {
    const { downloadLink } = this;
    const open = async () => {
      if (downloadLink && (await links.canOpen(downloadLink))) await links.open(downloadLink);
    };
    open().catch(Logger.log);
    this.hide();
  };

  override render() {
    return (
      <CommonModal
        childRef={(dialog) => {
          this.dialog = dialog;
        }}
      />
    );
  }
}

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: AppSizes.paddingSml },
  note: { textAlign: 'center' },
});
