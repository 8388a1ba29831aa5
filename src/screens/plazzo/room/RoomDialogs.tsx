/*
 * Draws the one dialog, menu or sheet that is open in a room and carries out the answer. The
 * parent holds the `dialog` and changes it through `onOpen` and `onClose`. Plain questions are
 * turned into texts and an action by `questionOf` and share one `ConfirmModal`; the notice, the
 * menus and the share sheet are drawn separately. Some answers lead on to another dialog, such as
 * from the notice to sharing or from the user menu to the blacklist.
 */
import { AppSizes } from '#/common/theme';
import { ConfirmModal } from '#/components/ui/ConfirmModal';
import { NoticeModal } from '#/components/ui/NoticeModal';
import { phoneColumn } from '#/platform/phoneColumn';
import { initialInsets } from '#/platform/safeArea';
import { ROOM_TYPE } from '#/services/rooms/constants';
import { RoomService } from '#/services/rooms/RoomService';
import type { PKPlayer, PKState, RoomInfo } from '#/services/rooms/types';
import { showRefusal, t } from '../common/texts';
import { invitationTo, noteSharedTalk } from './invitation';
import { acceptPK } from './launchPK';
import { RoomMenus } from './RoomMenus';
import { ShareSheet } from './ShareSheet';

/** All that a room asks or offers. */
export type RoomDialog =
  | { name: 'changeTypeModal' }
  | { name: 'addBlackModal'; userId: string }
  /** Somebody has been here without friends for so many minutes. */
  | { name: 'shareNoticeModal'; minutes: number }
  | { name: 'openShareModal' }
  | { name: 'closeConfirmModal' }
  /** One's own battle is about to be given up. */
  | { name: 'cancelPKModal' }
  /** Somebody else has launched a battle before. */
  | { name: 'alreadyPKUser1Modal'; player: PKPlayer }
  | { name: 'userMenu'; userId: string; x: number; y: number }
  | { name: 'closeMenu' };

type Props = {
  dialog: RoomDialog | undefined;
  roomInfo: RoomInfo;
  pkstate: PKState;
  onOpen: (dialog: RoomDialog) => void;
  /**
   * It is told which dialog closes, not merely that one does.
   */
  onClose: (name: RoomDialog['name']) => void;
  onChangeType: () => void;
  onExit: () => void;
};

/** What is asked before a battle is given up. */
const cancelQuestion = ({ state }: PKState, { challengeType }: RoomInfo) => {
  // Once a battle has begun, giving up is the question for everybody, the owner included; the
  // check for closing the room comes only after this.
  if (state > RoomService.PK_STATE_WAIT) return 'cancelPKAndGiveup';
  // A room in which only the owner launches would launch the next one at once.
  return RoomService.isRoomOwner() && challengeType === 0 ? 'cancelPKAndClose' : 'cancelPKNow';
};

/**
 * A question without its own title must leave `title` out: it is spread over the default one, and
 * an undefined value would replace that.
 */
type Question = { title?: string; text: string; onOK: () => void };

function questionOf(
  dialog: RoomDialog,
  { roomInfo, pkstate, onChangeType, onExit }: Props,
): Question | undefined {
  // The names that aren't listed give undefined, so no `ConfirmModal` appears for them;
  // `RoomDialogs` draws those itself.
  switch (dialog.name) {
    case 'changeTypeModal': {
      const isPK = roomInfo.roomType === ROOM_TYPE.pk;
      // The text names the type that the room will change to, not the one it has.
      const text = t(isPK ? 'changeRoomTypeToTalk' : 'changeRoomTypeToPK');
      return { title: t('switchConfirm'), text, onOK: onChangeType };
    }
    case 'addBlackModal': {
      const { userId } = dialog;
      // The person may have left the room since the dialog was opened; the name is then undefined,
      // but the id still serves for the blacklist.
      return {
        text: t('add user {{name}} to blacklist', { name: RoomService.users.get(userId)?.name }),
        onOK: () => RoomService.addBlacklist({ userid: userId }, showRefusal),
      };
    }
    case 'closeConfirmModal':
      return { text: t('are you sure to quit'), onOK: onExit };
    case 'cancelPKModal': {
      // Chosen once for both the text and the action, so the room is left only if the question
      // shown had said so.
      const question = cancelQuestion(pkstate, roomInfo);
      const cancelPK = () => {
        RoomService.cancelPK({}, showRefusal);
        if (question === 'cancelPKAndClose') onExit();
      };
      return { text: t(question), onOK: cancelPK };
    }
    case 'alreadyPKUser1Modal':
      return {
        text: t('{{name}} alreadyPKUser1', { name: dialog.player.name }),
        // Somebody else was first to launch, so agreeing means accepting that battle instead of
        // launching one.
        onOK: () => void acceptPK(),
      };
  }
}

/** In the window, as all positions of menus. */
const belowCross = () => ({
  x: phoneColumn.left() + phoneColumn.size().width,
  y: initialInsets.top + AppSizes.header,
});

/** The dialog that is open, if any, and what comes of it. */
export function RoomDialogs(props: Props) {
  const { dialog, roomInfo, onOpen, onClose, onExit } = props;
  // The name belongs to this drawing, so the dialog that was answered is closed even if another
  // has been asked for since.
  const close = () => dialog && onClose(dialog.name);
  const question = dialog && questionOf(dialog, props);
  return (
    <>
      {question && (
        <ConfirmModal
          title={t('confirm')}
          {...question}
          onOK={() => {
            // The question is closed before its action runs, since that may leave the room
            // altogether.
            close();
            question.onOK();
          }}
          onCancel={close}
        />
      )}
      {dialog?.name === 'shareNoticeModal' && (
        <NoticeModal
          title={t('systemNotice')}
          text={t('you are join room {{minutes}} minutes, invite friends to join in', dialog)}
          button1Text={t('inviteFriends')}
          onButton1={() => {
            // Closing comes before opening, so the request for the share sheet is the last one the
            // parent gets.
            close();
            onOpen({ name: 'openShareModal' });
          }}
          onCancel={close}
        />
      )}
      {dialog?.name === 'userMenu' &&
        RoomMenus.renderUserMenu(dialog.userId, (userId) => onOpen({ name: 'addBlackModal', userId }), {
          ...dialog,
          onHide: close,
        })}
      {dialog?.name === 'closeMenu' && RoomMenus.renderCloseMenu(onExit, { ...belowCross(), onHide: close })}
      <ShareSheet
        {...invitationTo(roomInfo)}
        visible={dialog?.name === 'openShareModal'}
        onShareDone={() => {
          // Sharing is noted for talk rooms only; in a battle room it has no further effect here.
          if (roomInfo.roomType === ROOM_TYPE.talk) noteSharedTalk();
        }}
        onClose={() => onClose('openShareModal')}
      />
    </>
  );
}
