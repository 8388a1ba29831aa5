import { clearTimeout, setTimeout } from 'node:timers';

import { ROOM_CONSTANTS, ROOM_TYPE } from '../../src/services/rooms/constants';
import { LevenshteinAligner } from '../../src/services/speech/LevenshteinAligner';
import { BUYING_APPLES } from '../school/lessons/market';
import { readMedia } from '../school/packages';
import { spoken } from '../school/spoken';
import { UNIT_FOLDER } from '../school/text';
import type { Service } from '../service';
import type { Said } from './Battle';
import type { Member, Room } from './Room';

const { PK_STATE_INIT, PK_STATE_WAIT } = ROOM_CONSTANTS;

/** How long a sentence takes: a moment, and each character. */
const MOMENT = 1000;
const CHARACTER = 500;
const ACCEPTING = 3000;
const SLIP_EVERY = 5;

const SHORT = BUYING_APPLES.dialogs
  .slice(0, 2)
  .map(({ role, sentences }) => ({ role, sentences: sentences.slice(0, 1) }));

const listLines = ({ dialogs }: Pick<typeof BUYING_APPLES, 'dialogs'>) =>
  dialogs.flatMap(({ role, sentences }, dialogIndex) =>
    sentences.map(({ chars, audioPath }, sentenceIndex) => ({
      ...{ role, dialogIndex, sentenceIndex },
      chars: chars.join(''),
      /** Only what is spoken. */
      spoken: spoken(chars.join('')),
      duration: MOMENT + CHARACTER * chars.length,
      audioPath: audioPath.replace(UNIT_FOLDER, '~/fs/media'),
    })),
  );

/** A sentence of a battle. */
export type Line = ReturnType<typeof listLines>[number];

/** What all battles share: the dialogue, the scripted players, and how often everybody has won. */
export class Stage {
  /** The battles of a test are short, and begin soon. */
  isShort = false;
  private battles = new Map<string, { pkAll: number; pkWins: number }>();
  private sentences = 0;
  private next?: ReturnType<typeof setTimeout>;

  constructor(private service: Pick<Service, 'uploads' | 'expected'>) {}

  hurry = (time: number) => (this.isShort ? time / 10 : time);

  /** How long a battle waits for what is still on its way. On a busy computer tests need more of it. */
  get patience() {
    return this.isShort ? 60_000 : 10_000;
  }

  nextDialogue() {
    const dialogs = this.isShort ? SHORT : BUYING_APPLES.dialogs;
    const subject = { data: { title: BUYING_APPLES.title, singleUnits: [{ dialogs }] } };
    const lines = listLines({ dialogs }).map((line) => ({ ...line, duration: this.hurry(line.duration) }));
    return { lines, subject };
  }

  describe({ uid, name, icon }: Member) {
    return { uid, name, icon, pkLevel: 2, pkAll: 0, pkWins: 0, ...this.battles.get(uid) };
  }

  note(players: Member[], sides: { score: number }[]) {
    const best = Math.max(...sides.map(({ score }) => score));
    const isDraw = sides.every(({ score }) => score === best);
    players.forEach((player, role) => {
      const { pkAll, pkWins } = this.describe(player);
      const hasWon = !isDraw && sides[role]?.score === best;
      this.battles.set(player.uid, { pkAll: pkAll + 1, pkWins: pkWins + (hasWon ? 1 : 0) });
    });
  }

  /**
   * The speech service hears this from now on. Who has spoken before is still being understood while the next one
   * begins.
   */
  expect(line?: Line) {
    const { expected } = this.service;
    clearTimeout(this.next);
    const hear = () => {
      expected.sentence = line?.spoken;
    };
    if (line) this.next = setTimeout(hear, line.duration / 2);
    else hear();
  }

  /** A scripted player's sentence. Now and then it leaves out a character. */
  speak({ spoken, audioPath }: Line): Said {
    const hasSlip = this.sentences++ % SLIP_EVERY === 1;
    const said = hasSlip ? spoken.slice(0, 1) + spoken.slice(2) : spoken;
    const audioUrl = `~/fs/temp/plazzo/said-${this.sentences}.mp3`;
    this.service.uploads.set(audioUrl.slice(1), readMedia(audioPath.split('/').at(-1) ?? '') as Uint8Array);
    const nodeArray = new LevenshteinAligner().process(spoken, said).reconstructPath();
    return { audioUrl, answer: { nodeArray, wholeWordCount: said.length } };
  }

  /** A scripted owner takes up whoever launches a battle. Where nobody else may, he launches them himself. */
  watch(room: Room) {
    const { battle, record, members } = room;
    const owner = members.get(record.owner.uid);
    if (!owner || owner.socket || record.roomType !== ROOM_TYPE.pk) return;
    if (battle.state === PK_STATE_INIT && record.challengeType === 0) battle.launch(owner);
    if (battle.state === PK_STATE_WAIT && !battle.players.includes(owner))
      setTimeout(() => {
        if (battle === room.battle && battle.state === PK_STATE_WAIT) battle.accept(owner);
      }, this.hurry(ACCEPTING));
  }
}
