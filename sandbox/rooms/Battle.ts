import { setTimeout } from 'node:timers';

import { ROOM_CONSTANTS, ROOM_TYPE } from '../../src/services/rooms/constants';
import type { PKError, PKPlayer, PKStep } from '../../src/services/rooms/types';
import type { AlignmentNode } from '../../src/services/speech/types';
import type { Member, Room } from './Room';
import { RoomRefusal } from './RoomRefusal';
import type { Line, Stage } from './Stage';

const { PK_STATE_INIT, PK_STATE_WAIT, PK_STATE_READY, PK_STATE_CDOWN, PK_STATE_START, PK_STATE_FIGHT } =
  ROOM_CONSTANTS;

const READY = 2000;
const SECOND = 1000;
/** How much longer than its time a step may take. */
const GRACE = 6000;
/** How often the battle looks whether all sentences have come in. */
const GLANCE = 100;
/** A scripted player's breath before a sentence. */
const BREATH = 500;

let lastId = 0;

/** What a player has handed in of a sentence. */
export type Said = {
  audioUrl?: string;
  answer?: { nodeArray?: AlignmentNode[]; wholeWordCount?: number };
};

/** One battle, from the launch to its result. */
export class Battle {
  state: number = PK_STATE_INIT;
  readonly players: Member[] = [];
  /** Nothing that still waits goes on. */
  isOver = false;
  private readonly id = ++lastId;
  private countdown = 0;
  private dialogue?: ReturnType<Stage['nextDialogue']>;
  private step?: PKStep & { step: number; stepRole: number; duration: number };
  private stepBegan = 0;
  private endStep = () => {};
  /** Whose turn has come, with what was said. */
  private said = new Map<Line, Said>();

  constructor(
    private room: Room,
    private stage: Stage,
  ) {}

  /** As everybody in the room is told. */
  describe() {
    const [user1 = {}, user2 = {}] = this.players.map((player): PKPlayer => this.stage.describe(player));
    const { id: pkid, state, countdown: cdown, dialogue } = this;
    return { pkid, state, cdown, user1, user2, subject: dialogue?.subject };
  }

  /** For somebody who comes in the middle of a sentence. */
  describeStep(): PKStep | undefined {
    return this.step && { ...this.step, elapsed: Date.now() - this.stepBegan };
  }

  // What people do

  launch(player: Member) {
    const { record } = this.room;
    if (record.roomType !== ROOM_TYPE.pk) throw new RoomRefusal('notPKRoom');
    const [first] = this.players;
    if (first && this.state === PK_STATE_WAIT)
      throw new RoomRefusal('alreadyPKUser1', { user1: this.stage.describe(first) });
    if (this.state !== PK_STATE_INIT) throw new RoomRefusal('invalidPKState');
    if (record.challengeType === 0 && !this.room.isOwner(player)) throw new RoomRefusal('internalError');
    this.join(player, PK_STATE_WAIT);
  }

  accept(player: Member) {
    if (this.state !== PK_STATE_WAIT || this.players.includes(player))
      throw new RoomRefusal('invalidPKState');
    this.dialogue = this.stage.nextDialogue();
    this.join(player, PK_STATE_READY);
    void this.fight(this.dialogue.lines);
  }

  cancel(player: Member) {
    if (!this.players.includes(player)) throw new RoomRefusal('invalidPKState');
    this.quit(player.uid);
  }

  /** Whoever goes while it is fought has lost. */
  quit(userId: string) {
    const player = this.players.find(({ uid }) => uid === userId);
    if (!player) return;
    if (this.state > PK_STATE_WAIT) this.finish(player);
    else this.makeRoom();
  }

  /** A player has come to the end of a step. */
  passOn(player: Member, step: number) {
    if (this.step?.step !== step || this.players[this.step.stepRole] !== player)
      throw new RoomRefusal('invalidPKState');
    this.endStep();
  }

  /** A player hands in a recording, or what was understood of it. */
  take(player: Member, pkid: number, dialogIndex: number, sentenceIndex: number, said: Said) {
    const [line, known] =
      [...this.said].find(
        ([line]) => line.dialogIndex === dialogIndex && line.sentenceIndex === sentenceIndex,
      ) ?? [];
    if (pkid !== this.id || !line || this.players[line.role] !== player)
      throw new RoomRefusal('invalidPKState');
    this.said.set(line, { ...known, ...said });
  }

  // How it goes on

  private join(player: Member, state: number) {
    this.room.takeSeat(this.players.length, player);
    this.players.push(player);
    this.move(state);
  }

  private move(state: number) {
    this.state = state;
    this.room.tell('pkstate', this.describe());
    this.stage.watch(this.room);
  }

  /** A battle that is over waits for ever. */
  private wait(time: number, begin = (_done: () => void) => {}) {
    return new Promise<void>((done) => {
      const goOn = () => this.isOver || done();
      begin(goOn);
      setTimeout(goOn, time);
    });
  }

  private async fight(lines: Line[]) {
    await this.wait(this.stage.hurry(READY));
    for (this.countdown = 3; this.countdown > 0; this.countdown--) {
      this.move(PK_STATE_CDOWN);
      await this.wait(this.stage.hurry(SECOND));
    }
    this.move(PK_STATE_START);
    await this.wait(this.stage.hurry(SECOND));
    this.move(PK_STATE_FIGHT);
    for (const line of lines) {
      await this.ask(line, true);
      this.said.set(line, {});
      await this.ask(line, false);
    }
    const isComplete = () => [...this.said.values()].every((said) => 'audioUrl' in said && 'answer' in said);
    for (let waited = 0; waited < this.stage.patience && !isComplete(); waited += GLANCE)
      await this.wait(GLANCE);
    this.finish();
  }

  /** It is somebody's turn: first to take a breath, then to speak. */
  private async ask(line: Line, isBreath: boolean) {
    const { role: stepRole, dialogIndex, sentenceIndex } = line;
    const duration = isBreath ? 0 : line.duration;
    const step = (this.step?.step ?? 0) + 1;
    this.step = {
      ...{ pkid: this.id, step, stepRole, dialogIndex, sentenceIndex },
      ...{ prepare: isBreath ? 1 : 0, duration },
    };
    this.stepBegan = Date.now();
    const player = this.players[stepRole];
    await this.wait(duration + GRACE, (done) => {
      this.endStep = done;
      this.room.tell('pkstep', this.step);
      if (player?.socket) {
        if (!isBreath) this.stage.expect(line);
      } else {
        if (!isBreath) this.said.set(line, this.stage.speak(line));
        setTimeout(done, duration || BREATH);
      }
    });
  }

  // How it ends

  private finish(loser?: Member) {
    const sides = this.players.map((player, role) => {
      const { name, icon } = player;
      const errors = [...this.said]
        // What was just being said when somebody left doesn't count.
        .filter(([line, { answer }]) => line.role === role && (!loser || answer))
        .flatMap(([line, said]) => this.judge(line, said));
      const lost = errors.reduce((sum, { deductScore }) => sum - deductScore, 0);
      const giveup = player === loser;
      // However badly the other one has spoken: who stays wins.
      const score = giveup ? 0 : Math.max(loser ? 1 : 0, 100 - lost);
      return { name, icon, score, giveup, errors };
    });
    const [user1, user2] = sides;
    this.stage.note(this.players, sides);
    this.room.tell('pkresult', { user1, user2, audioRateOfUser: 1, audioRateOfRobot: 1 });
    this.makeRoom();
  }

  /** What a sentence has cost, from the characters that were not said as they stand. */
  private judge(line: Line, { audioUrl, answer }: Said): (PKError & { deductScore: number })[] {
    const { dialogIndex, sentenceIndex, chars, audioPath } = line;
    const nodes = answer?.nodeArray?.length ? answer.nodeArray : undefined;
    const totalChars = line.spoken.length;
    const wrong = nodes ? nodes.filter(({ op }) => op !== 'M').length : totalChars;
    if (wrong === 0) return [];
    const ofPlayer = (this.dialogue?.lines ?? []).filter(({ role }) => role === line.role);
    const all = ofPlayer.reduce((sum, { spoken }) => sum + spoken.length, 0);
    return [
      {
        ...{ dialogIndex, sentenceIndex, chars, totalChars, audioPath, audioUrl },
        wholeWordCount: answer?.wholeWordCount,
        deductScore: -Math.ceil((100 * Math.min(wrong, totalChars)) / all),
        nodeArray: nodes,
      },
    ];
  }

  /** The seats are free again, and the next one may launch. */
  private makeRoom() {
    const { room } = this;
    this.stage.expect();
    room.renewBattle();
    for (const seat of room.seats) if (seat.state) room.freeSeat(seat, { uid: seat.userid });
    room.battle.begin();
  }

  begin() {
    this.move(PK_STATE_INIT);
  }
}
