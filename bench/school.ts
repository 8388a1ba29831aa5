// The school that the measured app talks to: the sandbox's own, with one more student.
import { CLASSES, PEOPLE } from '../sandbox/school/people';

export { startSandbox } from '../sandbox/server';

const [student] = PEOPLE;
const [schoolClass] = CLASSES;
if (!student || !schoolClass) throw new Error('The school is empty.');

/** Has been given 200 homeworks. */
export const BUSY_STUDENT = { ...student, id: 'busy', email: 'busy@tovira.test', social: [] };

PEOPLE.push(BUSY_STUDENT);
CLASSES.push({
  ...schoolClass,
  id: 'busy',
  students: [BUSY_STUDENT.id],
  homework: Array.from({ length: 200 }, () => ({ id: 'market', days: 3 })),
});

export const STUDENT = student;
