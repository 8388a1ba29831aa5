// Runs in the browser in place of the app: the app's store and conversions, with much in them.
import '#/translations';
import '#/assemble';

import { legacy_createStore as createStore } from 'redux';

import { convertCamelCaseKeysToSnakeCase, convertSnakeCaseKeysToCamelCase } from '#/common/utils/keyCase';
import { keyValueStore } from '#/platform/keyValueStore';
import { OfflineStorageActions } from '#/services/homework/store/actions';
import { offlineDocument } from '#/services/homework/store/offlineDocument';
import { OfflineStorageThunks } from '#/services/homework/store/thunks';
import { StatusEnum, type UserHomework } from '#/services/homework/store/types';
import { defineScreen } from '#/store/defineScreen';
import { StoreManager } from '#/store/StoreManager';
import { HOMEWORKS } from '../sandbox/school/lessons';

/** From the page around this script: hands the result to `npm run bench`. */
declare function tell(result: unknown): void;

const UNITS = HOMEWORKS.slice(0, 4).flatMap(({ units }) => units);

/** Each assignment is about 20 KB. */
const createHomework = (_: unknown, index: number): UserHomework => ({
  userHomeworkId: `assignment-${index}`,
  homeworkId: `homework-${index}`,
  name: `Homework ${index}`,
  status: StatusEnum.Doing,
  units: UNITS.map(({ type, data }, unit) => ({
    userHomeworkUnitId: `assignment-${index}-${unit}`,
    homeworkUnitId: `unit-${index}-${unit}`,
    homeworkId: `homework-${index}`,
    unitType: type,
    data: JSON.stringify(data),
    answer: JSON.stringify({ index, data }),
  })),
});

const median = (numbers: number[]) => numbers.sort((a, b) => a - b)[numbers.length >> 1] ?? Number.NaN;

const pause = () => new Promise((done) => setTimeout(done, 20));

/** The median time of a piece of work, in milliseconds. Short work is done several times for each reading. */
async function time(work: () => unknown, times = 1) {
  const readings: number[] = [];
  for (let run = 0; run < 15; run++) {
    await pause();
    const start = performance.now();
    for (let i = 0; i < times; i++) await work();
    readings.push((performance.now() - start) / times);
  }
  return median(readings);
}

/** The longest time for which a touch would have had to wait while the work was done. */
async function longestStep(work: () => Promise<unknown>) {
  const { port1, port2 } = new MessageChannel();
  let longest = 0;
  let last = performance.now();
  port1.onmessage = () => {
    longest = Math.max(longest, performance.now() - last);
    last = performance.now();
    port2.postMessage(0);
  };
  port2.postMessage(0);
  await work();
  await new Promise((done) => setTimeout(done));
  port1.close();
  return longest;
}

const { dispatch } = StoreManager.getStore();
const { loadStorageAsync } = OfflineStorageThunks;
const { receiveDataList } = OfflineStorageActions;

const homeworks = Array.from({ length: 200 }, createHomework);

/** Received records replace the stored ones, so the text of each is made anew. */
const save = (userHomeworkList: UserHomework[]) => {
  dispatch(receiveDataList({ userHomeworkList }));
  return offlineDocument.write();
};

async function measureStore() {
  await dispatch(loadStorageAsync());
  const steps: number[] = [];
  for (let run = 0; run < 15; run++) steps.push(await longestStep(() => save(homeworks)));
  return {
    longestStep: median(steps),
    save: await time(() => save(homeworks)),
    saveOne: await time(() => save(homeworks.slice(0, 1))),
    plainSave: await time(() => keyValueStore.setItem('plain', JSON.stringify(homeworks))),
  };
}

/** Comes after the offline store has been filled. */
async function measureDispatch() {
  for (let index = 0; index < 60; index += 1)
    defineScreen(`bench.${index}`, {}, { steps: { load: { call: () => {} } } }).reducer.register();
  const plain = createStore((count: number | undefined) => (count ?? 0) + 1);
  return {
    dispatch: await time(() => void dispatch({ type: 'bench.30.loadAsync' }), 2000),
    plainDispatch: await time(() => void plain.dispatch({ type: 'count' }), 2000),
  };
}

async function measureKeys() {
  const count = 1_000_000 / JSON.stringify(HOMEWORKS).length;
  const text = JSON.stringify(convertCamelCaseKeysToSnakeCase(Array(Math.ceil(count)).fill(HOMEWORKS)));
  const answer = JSON.parse(text);
  return {
    convertKeys: await time(() => convertSnakeCaseKeysToCamelCase(answer)),
    parse: await time(() => JSON.parse(text)),
  };
}

const measure = async () => ({
  ...(await measureStore()),
  ...(await measureDispatch()),
  ...(await measureKeys()),
});

measure().then(tell, (error) => tell(String(error.stack)));
