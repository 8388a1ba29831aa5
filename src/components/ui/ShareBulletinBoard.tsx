import { Component, createRef } from 'react';
import type { WithTranslation } from 'react-i18next';

import { Logger } from '#/common/Logger';
import { messageOf } from '#/common/utils/errors';
import { clipboard } from '#/platform/clipboard';
import { links } from '#/platform/links';
import { system } from '#/platform/system';
import { wechat } from '#/platform/wechat';
import type { WechatPage } from '#/platform/wechat/types';
import { translated } from '#/translations/translated';
import { BulletinBoard, type BulletinOption } from './BulletinBoard';
import { ToastHelper } from './ToastHelper';

type Props = WithTranslation & {
  shareLinkTitle: string;
  shareLinkMessage: string;
  shareLink: string;
  /** The address of the thumbnail. */
  shareLinkLogo: string;
  /** Offers a third way through WeChat. */
  readyForWeApp?: boolean;
  shareWeAppLinkLogo?: string;
  extraOptionList?: BulletinOption[];
};

const showFailure = (text: string) => ToastHelper.danger({ text, duration: 5000 });

/** The sheet that shares one link. */
class ShareBulletinBoardView extends Component<Props> {
  private board = createRef<BulletinBoard>();

  show = () => this.board.current?.show();
  hide = () => this.board.current?.hide();
  toggle = () => this.board.current?.toggle();

  /** Whatever goes wrong before WeChat takes the page is told; `onRefusal` hears of a share that failed in WeChat. */
  private async share(page: Omit<WechatPage, 'webpageUrl'>, onRefusal: (text: string) => void = showFailure) {
    try {
      if (!(await wechat.isInstalled())) return showFailure(this.props.t('WeChatIsNotInstalled'));
    } catch (error) {
      return showFailure(messageOf(error));
    }
    try {
      await wechat.shareWebPage({ ...page, webpageUrl: this.props.shareLink });
    } catch (error) {
      onRefusal(messageOf(error));
    }
  }

  private shareToChat = (thumbImageUrl: string) => {
    const { shareLinkTitle: title, shareLinkMessage: description } = this.props;
    return this.share({ title, description, thumbImageUrl, scene: 'session' });
  };

  private shareToTimeline = () => {
    const { shareLinkMessage: title, shareLinkLogo: thumbImageUrl } = this.props;
    return this.share({ title, thumbImageUrl, scene: 'timeline' }, Logger.log);
  };

  private copyLink = () =>
    clipboard.setText(this.props.shareLink).catch((error) => showFailure(messageOf(error)));

  private openInBrowser = async () => {
    const { shareLink, t } = this.props;
    try {
      if (await links.canOpen(shareLink)) await links.open(shareLink);
      else showFailure(t('openLinkFailed'));
    } catch (error) {
      showFailure(messageOf(error));
    }
  };

  override render() {
    const { t, shareLinkLogo, readyForWeApp, shareWeAppLinkLogo, extraOptionList = [] } = this.props;
    const isIos = system.os === 'ios';
    const options: BulletinOption[] = [
      { icon: 'wechat', text: t('weChat'), action: () => this.shareToChat(shareLinkLogo) },
      { icon: 'gg-circle', text: t('weChatTimeLine'), action: this.shareToTimeline },
      { icon: 'link', text: t('copyLink'), action: this.copyLink },
      {
        icon: isIos ? 'safari' : 'chrome',
        text: t(isIos ? 'openInSafari' : 'openInBrowser'),
        action: this.openInBrowser,
      },
    ];
    if (readyForWeApp)
      options.splice(2, 0, {
        icon: 'gg-circle',
        text: t('weChatWeApp'),
        action: () => this.shareToChat(shareWeAppLinkLogo || shareLinkLogo),
      });
    return (
      <BulletinBoard
        ref={this.board}
        maxItemPerRow={2}
        bottomButton={t('cancel')}
        optionList={[...options.map((option) => ({ ...option, iconSize: 30 })), ...extraOptionList]}
      />
    );
  }
}

export type ShareBulletinBoard = ShareBulletinBoardView;
export const ShareBulletinBoard = translated('components.ui.shareBulletinBoard', ShareBulletinBoardView);
