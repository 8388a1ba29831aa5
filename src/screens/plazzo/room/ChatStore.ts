/*
 * Builds each chat line as an HTML string, keeps the newest ones and tells listeners about them.
 * Every line ends up in `addHtml`; the methods above it wrap their content in markup and escape
 * names, addresses and plain texts on the way. Parameters called `html`, and the text of
 * `addUserTip`, go in as they are, so whoever passes them has to escape what came from people.
 */
import { Emitter } from '#/common/Emitter';
import { convertToAbsoluteUrl } from '#/common/utils/urls';
import type { ChatEntry, ChatLines } from '#/components/ui/ChatView/ChatView';
import type { RoomUser } from '#/services/rooms/types';
import { colors } from '../colors';

const ESCAPES: Record<string, string> = {
  '<': '&lt;',
  '>': '&gt;',
  '&': '&amp;',
  '"': '&quot;',
  "'": '&#39;',
};

/**
 * For text between tags only: a single quote stays as it is, so attributes need `escapeAttribute`.
 * All signs are replaced in one pass, so the `&` of a new entity isn't escaped again: `a<b&c`
 * becomes `a&lt;b&amp;c`.
 */
export const escapeHtml = (text: string) => text.replace(/[<>&"]/g, (sign) => ESCAPES[sign] ?? sign);
/** For a value between single quotes. */
const escapeAttribute = (value: unknown) =>
  String(value ?? '').replace(/[<>&"']/g, (sign) => ESCAPES[sign] ?? sign);

/** What people choose for themselves may hold anything. */
const plainColor = (color = '') => (/^(#[\da-f]{3,8}|[a-z]+|rgba?\([\d\s,.%]+\))$/i.test(color) ? color : '');
/**
 * The scheme is tested after the address was made absolute, so relative ones get their chance; any
 * other scheme gives an empty address.
 */
const pictureAddress = (photo = '') => {
  const address = photo && convertToAbsoluteUrl(photo);
  return /^(https?|file):/i.test(address) ? address : '';
};

/** The chat of one room, as HTML: the last lines of what was said and of what has happened. */
export class ChatStore implements ChatLines {
  msgs: ChatEntry[] = [];
  readonly maxMsg = 500;
  readonly events: ChatLines['events'] = new Emitter();

  constructor(private tr: (key: string) => string) {}

  addHtml(html: string) {
    const entry = { html, time: '' };
    // `slice(-499)` and the new entry make 500 at most; a shorter list is kept whole. The array is
    // replaced, not changed, so one handed out earlier stays as it was.
    this.msgs = [...this.msgs.slice(1 - this.maxMsg), entry];
    // Sent after `msgs` is replaced, so a listener that reads the list finds the entry in it.
    this.events.emit('add', entry);
  }

  clear() {
    this.msgs = [];
    // Listeners get the whole list here, since no single entry could tell them that the old ones
    // are gone.
    this.events.emit('set', this.msgs);
  }

  addTip(html: string) {
    this.addHtml(`<div class='tip_div'><div class='tip_msg'>${html}</div></div>`);
  }

  /** For what the room server says. */
  addPlainTip(text: string) {
    this.addTip(escapeHtml(text));
  }

  /** One that was emptied says nothing. */
  addNotice(text: string) {
    if (text?.trim())
      this.addHtml(`<div class='tip_div'><div class='tip_notice'>${escapeHtml(text)}</div></div>`);
  }

  getUserName({ name }: RoomUser, withColon = false) {
    return `<span style='font-size:small;color:${colors.chat.name}'>${escapeHtml(name)}${withColon ? ':' : ''}</span>`;
  }

  private getLink({ uid }: RoomUser, content: string) {
    return `<a class='user_a' href='pzuser://user/${escapeAttribute(uid)}'>${content}</a>`;
  }

  /** The person's picture. */
  getUserLink(user: RoomUser) {
    const { isUseAvatar, avatarBackgroundColor, avatarName, photo } = user.icon ?? {};
    const row = "<div style='display:flex;flex-direction:row;align-items:center;'>";
    const letters =
      "<div style='display:flex;align-items:center;justify-content:center;vertical-align:middle;width:24px;height:24px;" +
      `border-radius:4px;margin-right:0px;background-color:${plainColor(avatarBackgroundColor)}'>` +
      `<span style='font-size:18px;color:${colors.chat.letters};'>${escapeAttribute(avatarName)}</span></div>`;
    // Both steps are needed: the first limits the scheme, the second keeps quotes in the address
    // from ending the attribute.
    const picture = `<img class='user_icon' src='${escapeAttribute(pictureAddress(photo))}'/>`;
    return this.getLink(user, `${row}${isUseAvatar ? letters : picture}</div>`);
  }

  addUserTip(user: RoomUser, text: string) {
    this.addTip(
      `<div style='display:flex;flex-direction:row;align-items:center;'>${this.getUserLink(user)}` +
        `<div style='margin-top:0px;'>${this.getLink(user, this.getUserName(user))}` +
        `<span style='margin-left:0px;'>${text}</span></div></div>`,
    );
  }

  /**
   * Arrow fields keep their `this`, so they can be handed over as listeners without binding.
   */
  addJoin = (user: RoomUser) => this.addUserTip(user, this.tr('join room'));
  addKickout = (user: RoomUser) => this.addUserTip(user, this.tr('kicked out of the room'));
  addLeave = (user: RoomUser) => this.addUserTip(user, this.tr('leave room'));
  addBlacklist = (user: RoomUser) => this.addUserTip(user, this.tr('added to blacklist'));
  addDownMic = (user: RoomUser) => this.addUserTip(user, this.tr('down mic by manager'));
  /**
   * Only 60 chooses the text for an hour; every other number gets the one for a day.
   */
  addBanChat = (user: RoomUser, minutes: number) =>
    this.addUserTip(user, this.tr(minutes === 60 ? 'banned chat for 1 hour' : 'banned chat for 1 day'));

  addHtmlMsg(user: RoomUser, html: string) {
    this.addHtml(
      `<div class='msg_div'><div style='display:flex;background-color:${colors.chat.message};border-radius:6px;` +
        `padding:2px 6px 2px 6px;'>${this.getUserLink(user)}<div style='margin-top:2px;font-size:small;'>` +
        `${this.getLink(user, this.getUserName(user, true))}<span style='margin-left:0px;'>${html}</span></div></div></div>`,
    );
  }

  addTextMsg(user: RoomUser, text: string) {
    this.addHtmlMsg(user, escapeHtml(text));
  }
}
