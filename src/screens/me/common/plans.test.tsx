import { fireEvent } from '@testing-library/react';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';

import type { ApiError } from '#/common/callbacks';
import { dayOf } from '#/common/utils/days';
import { NavigationService } from '#/navigation/NavigationService';
import { i18n } from '#/translations';
import { noNetwork, openScreen, Refusal } from '../../../../test/openScreen';
import { AddStudyPlanScreen } from '../addStudyPlan/AddStudyPlanScreen';
import { addStudyPlan } from '../addStudyPlan/reducer';
import { EditReportMailScreen } from '../editReportMail/EditReportMailScreen';
import { RewardPlanListScreen } from '../rewardPlanList/RewardPlanListScreen';
import { SetRewardPlanScreen } from '../setRewardPlan/SetRewardPlanScreen';
import { StudyPlanListScreen } from '../studyPlanList/StudyPlanListScreen';
import { momentOf } from './planForm';

beforeEach(() => i18n.changeLanguage('en'));

test('a study plan says all that is missing, takes the first choices, and is sent once', async () => {
  const leave = vi.spyOn(NavigationService, 'goBack').mockReturnValue();
  const path = '/mobile/me/addstudyplan/savestudyplan';
  let answer: () => unknown = () => {
    throw new Refusal(5, 'Busy.');
  };
  const opened = await openScreen(AddStudyPlanScreen, {
    answers: { [path]: () => answer() },
  });
  const press = (text: string) => fireEvent.click(opened.getByText(text));
  press('Save');
  expect(opened.getAllByRole('alert').map((each) => each.textContent)).toEqual([
    'The weekly is required',
    'The every week is required',
    'The start time is required',
  ]);
  press('60 minutes');
  press('Start of the day');
  expect(opened.getAllByRole('alert')).toHaveLength(3);
  press('Save');
  expect(opened.getAllByRole('alert')).toHaveLength(1);
  press('3 times');
  fireEvent.change(opened.getByLabelText('Deadline'), { target: { value: '2099-03-10' } });
  expect(opened.calls).toEqual([]);

  press('Save');
  press('Save');
  await opened.settle();
  const saveVO = {
    userId: 'student',
    weekly: 3,
    everyTime: 60,
    startTime: 0,
    deadline: momentOf('2099-03-10'),
  };
  expect(opened.calls).toEqual([{ path, fields: { saveVO } }]);
  opened.getByText('Failed to save the learning plan. Reason: Busy. Code:5');
  expect(leave).not.toHaveBeenCalled();
  answer = () => null;
  press('Save');
  await opened.settle();
  expect(leave).toHaveBeenCalledOnce();
});

test.each(['Pacific/Kiritimati', 'Pacific/Auckland', 'Pacific/Pago_Pago'])(
  'in the zone %s a plan ends on the chosen day, by the clock there and in UTC',
  (zone) => {
    vi.stubEnv('TZ', zone);
    onTestFinished(() => void vi.unstubAllEnvs());
    const moment = String(momentOf('2099-01-10'));
    expect([dayOf(new Date(moment)), moment.slice(0, 10)]).toEqual(['2099-01-10', '2099-01-10']);
  },
);

test('who leaves a form while it saves finds what has come of it', async () => {
  const { saveStudyPlan } = addStudyPlan.steps;
  const plans: object[] = [];
  const opened = await openScreen(StudyPlanListScreen, {
    answers: {
      '/mobile/me/studyplanlist/loadscreenview': () => ({
        studyPlanDetails: { currentStudyPlan: plans },
      }),
    },
  });
  const make = (duration: number) =>
    plans.push({ id: `${duration}`, frequency: 3, duration, startOn: 'Mar 2', endOn: '' });
  const tell = (type: string, error?: ApiError) => {
    opened.store.dispatch({ type, parentType: saveStudyPlan.ASYNC, error });
    return opened.settle();
  };
  await opened.cover(true);
  await tell(saveStudyPlan.ASYNC);
  make(20);
  await opened.cover(false);
  opened.getByText('20 minutes 3 times Every Week');

  make(40);
  await tell(saveStudyPlan.SUCCESS);
  opened.getByText('40 minutes 3 times Every Week');

  await tell(saveStudyPlan.ASYNC);
  make(60);
  await tell(saveStudyPlan.FAILURE, { code: -100, message: 'Nobody has answered' });
  opened.getByText('Nobody has answered');
  opened.getByText('60 minutes 3 times Every Week');
});

test('a list that may have changed isn’t shown as it was when it can’t be loaded', async () => {
  const { ASYNC: parentType, SUCCESS, FAILURE } = addStudyPlan.steps.saveStudyPlan;
  const plan = { id: 'a', frequency: 3, duration: 20, startOn: 'Mar 2', endOn: '' };
  const lists = { studyPlanDetails: { currentStudyPlan: [plan] } };
  const fail = () => {
    throw noNetwork;
  };
  let answer: () => unknown = () => lists;
  const opened = await openScreen(StudyPlanListScreen, {
    answers: {
      '/mobile/me/studyplanlist/loadscreenview': () => answer(),
      '/mobile/me/studyplanlist/deletestudyplan': null,
    },
  });
  const press = async (text: string) => {
    fireEvent.click(opened.getByText(text));
    await opened.settle();
  };
  /** Goes to the form, where a plan may be saved, and back. */
  const visitForm = async (type?: string, error?: ApiError) => {
    await opened.cover(true);
    if (type) opened.store.dispatch({ type: parentType });
    if (type) opened.store.dispatch({ type, parentType, error });
    await opened.settle();
    answer = fail;
    await opened.cover(false);
  };
  const reload = async () => {
    answer = () => lists;
    await press('Reload');
    opened.getByText('Delete');
  };

  answer = fail;
  await press('Delete');
  await reload();
  await visitForm(SUCCESS);
  await reload();
  await visitForm(FAILURE, { code: -100, message: 'Nobody has answered' });
  await reload();
  await visitForm(FAILURE, { code: 5, message: 'Busy.' });
  opened.getByText('Delete');
  await visitForm();
  opened.getByText('Delete');

  // The answer to a load that began before the change doesn't know of it.
  let finish = (_: unknown) => {};
  answer = () =>
    new Promise((resolve) => {
      finish = resolve;
    });
  await opened.cover(true);
  await opened.cover(false);
  await opened.cover(true);
  opened.store.dispatch({ type: parentType });
  opened.store.dispatch({ type: SUCCESS, parentType });
  finish(lists);
  await visitForm();
  await reload();
});

test('a reward plan needs a prize, which is sent as typed', async () => {
  const path = '/mobile/me/setrewardplan/saverewardplan';
  const opened = await openScreen(SetRewardPlanScreen, { answers: { [path]: null } });
  fireEvent.click(opened.getByText('Every Task'));
  fireEvent.click(opened.getByText('Starting next week'));
  fireEvent.click(opened.getByText('Save'));
  opened.getByText('The prize is required');
  fireEvent.change(opened.getByLabelText('Prize'), { target: { value: ' A kite ' } });
  fireEvent.click(opened.getByText('Save'));
  await opened.settle();
  const saveVO = { userId: 'student', rewardCycle: 0, startTimeFlag: 1, prize: ' A kite ' };
  expect(opened.calls).toEqual([{ path, fields: { saveVO } }]);
});

test('a deleted plan is gone once the service has been asked again; a refused one stays', async () => {
  const plan = { id: 'a', frequency: 3, duration: 20, startOn: 'Mar 2', endOn: '' };
  let currentStudyPlan = [plan, { ...plan, id: 'b', duration: 40, endOn: 'Mar 9' }];
  const historyStudyPlans = [{ ...plan, id: 'c', duration: 60, endOn: 'Mar 1', completion: '' }];
  const opened = await openScreen(StudyPlanListScreen, {
    answers: {
      '/mobile/me/studyplanlist/loadscreenview': () => ({
        studyPlanDetails: { currentStudyPlan, historyStudyPlans },
      }),
      '/mobile/me/studyplanlist/deletestudyplan': ({ id }: { id: string }) => {
        if (id === 'b') throw new Refusal(7, 'Too late.');
        currentStudyPlan = currentStudyPlan.filter((each) => each.id !== id);
      },
    },
  });
  opened.getByText('Plan Completion: 0');
  const [first, second] = opened.getAllByText('Delete');
  fireEvent.click(second as HTMLElement);
  await opened.settle();
  opened.getByText('Failed to delete learning plan. Reason: Too late. Code:7');
  fireEvent.click(first as HTMLElement);
  await opened.settle();
  expect(opened.queryByText('20 minutes 3 times Every Week')).toBeNull();
  opened.getByText('40 minutes 3 times Every Week');
});

test('reward plans show what the service knows of them', async () => {
  const rewardPlans = [
    { id: '1', rewardCycle: 0, startOn: 'May 1', endOn: '' },
    { id: '2', rewardCycle: 9, startOn: 'May 2', endOn: 'May 9' },
  ];
  const rewardPlansHistory = [{ id: '3', rewardCycle: 4, rewardData: 'A kite', amount: '' }];
  const opened = await openScreen(RewardPlanListScreen, {
    answers: {
      '/mobile/me/rewardplanlist/loadscreenview': { rewardPlanDetails: { rewardPlans, rewardPlansHistory } },
    },
  });
  for (const text of [
    'Every Task',
    'Effective Time: May 1',
    'Effective Time: May 2 ~ May 9',
    'Every Year',
    'Prize: A kite',
    'Number of tasks completed: 0',
  ])
    opened.getByText(text);
});

test('addresses are sent as they stand in the box', async () => {
  const path = '/mobile/me/editreportmail/savereportmail';
  const opened = await openScreen(EditReportMailScreen, {
    navParams: { reportMails: [{ email: 'a@a.test' }, { email: '' }, { email: 'b@a.test' }] },
    answers: { [path]: null },
  });
  fireEvent.click(opened.getByText('Update Report Mail'));
  await opened.settle();
  expect(opened.calls[0]?.fields.saveVO).toEqual({ userId: 'student', email: 'a@a.test\nb@a.test\n' });
});
