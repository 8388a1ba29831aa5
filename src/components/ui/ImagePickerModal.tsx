import { Component } from 'react';
import type { WithTranslation } from 'react-i18next';
import { StatusBar, type StatusBarStyle, StyleSheet, View } from 'react-native';

import { blendColor } from '#/common/styles/colors';
import { AppColors, AppSizes } from '#/common/theme';
import { Icon } from '#/platform/icons';
import { imagePicker } from '#/platform/imagePicker';
import type { ImagePickerAnswer, ImagePickerOptions, PickedImage } from '#/platform/imagePicker/types';
import { permissions } from '#/platform/permissions';
import { translated } from '#/translations/translated';
import { Button } from './Button';
import { KeyboardAvoidingView } from './KeyboardAvoidingView';
import { Layer, Surroundings } from './Layer';
import { Text } from './Text';
import { ToastHelper } from './ToastHelper';
import { Touchable } from './Touchable';

/** The picked image, or `didCancel`, or the `errorMessage` of the camera or the library. */
export type ImagePickerResult = Partial<PickedImage> & ImagePickerAnswer;
type Callback = (result: ImagePickerResult) => void;
type Request = { options: ImagePickerOptions; callback: Callback };

type Props = WithTranslation & {
  barStyle?: StatusBarStyle;
  /** The colour that the status bar has without the shade; it is left alone when absent. */
  barColor?: string;
};

/** Asks whether a picture comes from the camera or the library, and answers each request exactly once. */
class ImagePickerModalView extends Component<Props, { visible: boolean }> {
  override state = { visible: false };
  private request: Request | null = null;
  /** The request for which the camera or the library is being opened: a second tap opens no second one. */
  private serving: Request | null = null;

  override componentWillUnmount() {
    this.request = null;
  }

  /** Ignored while an earlier request is still open. */
  showImagePicker = (options: ImagePickerOptions | null | undefined, callback: Callback) => {
    if (this.request) return;
    const byDefault = { noData: true, storageOptions: { skipBackup: true, waitUntilSaved: true } };
    this.request = { options: options ?? byDefault, callback };
    this.setState({ visible: true });
  };

  takePhoto = () =>
    this.serve(async (request) => {
      const { camera } = await permissions.request(['camera']);
      if (request !== this.request) return;
      if (camera) this.answer(request, await imagePicker.launchCamera(request.options));
      else ToastHelper.danger(this.props.t('noPermission'));
    });

  pickPhoto = () =>
    this.serve(async (request) => this.answer(request, await imagePicker.launchLibrary(request.options)));

  private async serve(pick: (request: Request) => Promise<void>) {
    const { request } = this;
    if (!request || request === this.serving) return;
    this.serving = request;
    try {
      await pick(request);
    } finally {
      if (this.serving === request) this.serving = null;
    }
  }

  private cancel = () => {
    if (this.request) this.finish(this.request, { didCancel: true });
  };

  private answer(request: Request, answer: ImagePickerAnswer) {
    const failed = answer.didCancel || answer.errorMessage;
    this.finish(request, failed ? answer : (answer.assets?.[0] ?? {}));
  }

  /** The answer to a request that was cancelled meanwhile is dropped. */
  private finish(request: Request, result: ImagePickerResult) {
    if (request !== this.request) return;
    this.request = null;
    this.setState({ visible: false });
    request.callback(result);
  }

  override render() {
    const { t, barColor, barStyle } = this.props;
    const buttons = [
      { title: t('takePhoto'), onPress: this.takePhoto },
      { title: t('pickPhoto'), onPress: this.pickPhoto },
      { title: t('cancel'), onPress: this.cancel },
    ];
    return (
      <Layer visible={this.state.visible} label={t('pickImage')} onBack={this.cancel}>
        {barColor && (
          <StatusBar barStyle={barStyle} backgroundColor={blendColor(barColor, AppColors.shade)} />
        )}
        <KeyboardAvoidingView style={styles.shade}>
          <Surroundings onPress={this.cancel} />
          <View style={styles.box}>
            <Touchable
              style={styles.close}
              accessibilityLabel={t('components.base.loadScreenErrorHandler:back')}
              onPress={this.cancel}
            >
              <Icon name="close" size={28} color="#999999" />
            </Touchable>
            <Text look="title" style={styles.title}>
              {t('pickImage')}
            </Text>
            {buttons.map((button) => (
              <Button key={button.title} style={styles.button} hitSlop={2} {...button} />
            ))}
          </View>
        </KeyboardAvoidingView>
      </Layer>
    );
  }
}

export type ImagePickerModal = ImagePickerModalView;
export const ImagePickerModal = translated('components.ui.imagePickerModal', ImagePickerModalView);

const styles = StyleSheet.create({
  shade: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: AppColors.shade },
  box: {
    width: '90%',
    alignItems: 'center',
    paddingBottom: AppSizes.padding,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
  close: {
    alignSelf: 'flex-end',
    alignItems: 'center',
    justifyContent: 'center',
    width: 46,
    height: 46,
  },
  title: { marginBottom: 12, fontWeight: 'bold', textAlign: 'center' },
  button: { width: '80%', minHeight: 40, marginTop: 8 },
});
