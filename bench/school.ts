// The school that the measured app talks to: the sandbox's own, with more students and homework.
import type { Unit } from '../sandbox/school/exercise';
import { GIVABLE, HOMEWORKS } from '../sandbox/school/lessons';
import { CLASSES, CONTACTS, type Contact, PEOPLE, type Person } from '../sandbox/school/people';

export { startSandbox } from '../sandbox/server';

const teacher = CONTACTS[0] as Contact;

/** Somebody new, in a class of his own that has been given these homeworks. */
function enrol(id: string, homeworkIds: string[]) {
  const person = { id, email: `${id}@tovira.test`, password: 'student1', firstName: id, lastName: '' };
  PEOPLE.push({ ...person, phone: '', language: 'en' });
  const homework = homeworkIds.map((homeworkId) => ({ id: homeworkId, days: 3 }));
  CLASSES.push({ id, name: id, teacher, students: [id], homework });
  return person;
}

/** One exercise of each kind that is done with a tap on one of its choices. */
const exercises = ['A5', 'A6', 'B2', 'B3', 'B4', 'D2', 'I3', 'I4', 'I6', 'I8'].map((code) =>
  HOMEWORKS.flatMap(({ units }) => units).find(({ type }) => type === code),
) as Unit[];

/** A homework with so many of them; its name is the number. */
function assemble(count: number) {
  const id = `choices${count}`;
  const units = Array.from({ length: count }, (_, i) => exercises[i % exercises.length] as Unit);
  GIVABLE.push({ id, name: String(count), units });
  return id;
}

export const students = {
  mia: PEOPLE[0] as Person,
  beginner: enrol('beginner', ['market']),
  busy: enrol('busy', Array(200).fill('market')),
  diligent: enrol('diligent', [6, 60, 100].map(assemble)),
};
