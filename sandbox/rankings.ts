import { CONTACTS } from './school/people';
import { describePerson } from './school/School';
import type { Subject } from './service';

const SOUNDS = ['ni3-hao3.mp3', 'ba4-ba-shi4-lao3-shi1.mp3', 'cha2-shi4-shui3-guo3.mp3'];

/** Who did how well in an exercise. The last one has sent no recording. */
const ranking = CONTACTS.filter(({ role }) => role === 'Student').map((person, index, { length }) => {
  const { fullName, icon } = describePerson(person);
  return {
    rank: String(index + 1),
    fullName,
    icon,
    totalScore: 98.4 - 4.3 * index,
    unitType: 'POKA1',
    files: null,
    answer:
      index === length - 1
        ? null
        : JSON.stringify(
            [0, 1].map((turn) => ({ audioPath: `~/fs/media/${SOUNDS[(index + turn) % SOUNDS.length]}` })),
          ),
  };
});

/** How the others did in a spoken exercise. */
export const rankings = (() => ({
  routes: {
    '/mobile/homework/classranking/loadscreenview': {
      answer: () => ({ classRankingList: { rankList: ranking } }),
    },
    '/mobile/parlova/ranking/loadscreenview': { answer: () => ({ rankingList: ranking }) },
  },
})) satisfies Subject;
