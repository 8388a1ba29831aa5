/*
 * Offers four ways to pass a room invitation on, in a board that opens and closes with `visible`.
 * A tap on an option only stores its action in a ref; once the board has gone, `finish` takes the
 * action out, calls `onClose` and starts it. Without WeChat installed, its two options end in a
 * toast and `onShareDone` is not called.
 */
import { useEffect, useRef } from 'react';

import { AppConfig } from '#/common/AppConfig';
import { Logger } from '#/common/Logger';
import { TextLooks } from '#/common/theme';
import { BulletinBoard, type BulletinOption } from '#/components/ui/BulletinBoard';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { clipboard } from '#/platform/clipboard';
import { share } from '#/platform/share';
import { wechat } from '#/platform/wechat';
import type { WechatPage } from '#/platform/wechat/types';
import { t } from '../common/texts';

type Props = {
  visible: boolean;
  /** The whole invitation. */
  message: string;
  title: string;
  url: string;
  /** The invitation was handed on. */
  onShareDone: () => void;
  onClose: () => void;
};

/** The ways to invite somebody into the room. */
export function ShareSheet({ visible, message, title, url, onShareDone, onClose }: Props) {
  const board = useRef<BulletinBoard>(null);
  /** What was chosen. iOS opens no sheet of its own before this one has gone. */
  const chosen = useRef<() => Promise<void>>(undefined);
  useEffect(() => {
    if (visible) board.current?.show();
    else board.current?.hide();
  }, [visible]);

  const shareWechat = (scene: WechatPage['scene']) => async () => {
    if (!(await wechat.isInstalled())) return void ToastHelper.show(t('wechat not installed'));
    const thumbImageUrl = `${AppConfig.APP_SHARE_ROOM ?? ''}/logo.png`;
    // This is not awaited, so `onShareDone` runs once sharing has been started; a later failure is
    // only logged.
    wechat
      .shareWebPage({ title, description: message, thumbImageUrl, webpageUrl: url, scene })
      .catch(Logger.log);
    onShareDone();
  };
  const copyLink = async () => {
    await clipboard.setText(url);
    ToastHelper.show(t('copied'));
    onShareDone();
  };
  // The `catch` stands before the `then`, so `onShareDone` also runs after a failure has been
  // logged.
  const openMore = () => share(message).catch(Logger.log).then(onShareDone);

  const choose = (action: () => Promise<void>) => () => {
    chosen.current = action;
  };
  // The ref is emptied before the action runs, or a later closing without a choice would repeat
  // the previous one.
  const finish = () => {
    const action = chosen.current;
    chosen.current = undefined;
    onClose();
    action?.().catch(Logger.log);
  };
  const options: BulletinOption[] = [
    { icon: 'wechat', text: t('wechat'), action: choose(shareWechat('session')) },
    { icon: 'gg-circle', text: t('wx moment'), action: choose(shareWechat('timeline')) },
    { icon: 'link', text: t('copy link'), action: choose(copyLink) },
    { icon: 'ellipsis-h', text: t('more'), action: choose(openMore) },
  ];
  return (
    <BulletinBoard
      ref={board}
      title={t('share to')}
      bottomButton={t('cancel')}
      onGone={finish}
      // The longest name has to find room, too.
      optionList={options.map((option) => ({ ...option, fontSize: TextLooks.caption.fontSize }))}
    />
  );
}
