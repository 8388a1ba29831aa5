import { isCorrect, type UserUnit } from './userHomework';

type StudyDay = {
  studyDate: string;
  studyTime: number;
  studyPage: number;
  rightCount: number;
  scoreCount: number;
};

const DAY = 24 * 60 * 60 * 1000;

/** The day of a moment on the clock of somebody who is so many milliseconds east of UTC. */
const dayOf = (time: number, shift: number) =>
  new Date(time + shift).toISOString().slice(0, 10).replaceAll('-', '/');

/** Ten weeks before today: some are busy, one is a holiday. */
export const pastDays = (shift: number): StudyDay[] =>
  Array.from({ length: 70 }, (_, i) => 70 - i)
    .filter((ago) => (ago * 7) % 5 < 3 && Math.floor(ago / 7) !== 4)
    .map((ago) => {
      const pages = 3 + ((ago * 5) % 9);
      return {
        studyDate: dayOf(Date.now() - ago * DAY, shift),
        studyTime: 400 + ((ago * 397) % 2300),
        studyPage: pages,
        rightCount: pages * 2 - (ago % 4),
        scoreCount: pages * 2,
      };
    });

/** What was done in the app, day by day. */
export function countDays(units: UserUnit[], shift: number): StudyDay[] {
  const dated = units.map((unit) => {
    const end = Date.parse(unit.endOn ?? '');
    const start = unit.startOn ? Date.parse(unit.startOn) : end;
    return { ...unit, studyDate: dayOf(end, shift), seconds: Math.round((end - start) / 1000) };
  });
  return [...new Set(dated.map(({ studyDate }) => studyDate))].map((studyDate) => {
    const own = dated.filter((unit) => unit.studyDate === studyDate);
    return {
      studyDate,
      studyTime: own.reduce((sum, { seconds }) => sum + seconds, 0),
      studyPage: own.length,
      rightCount: own.filter(isCorrect).length,
      scoreCount: own.filter(({ score }) => score !== null).length,
    };
  });
}
