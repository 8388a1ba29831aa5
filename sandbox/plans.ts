import { addDays, type Day } from '../src/common/utils/days';
import { WRONG_INPUT } from './accounts';
import { type RewardPlan, rewardPlans, studyPlans } from './school/plans';
import type { Account } from './school/School';
import { Refusal, type Routes, record, type Subject, text, type UserCall } from './service';

const PAGE_SIZE = 10;

/** The day as the service words it for the student. */
const inWords = (day: Day | undefined, { language }: Account) =>
  day
    ? new Intl.DateTimeFormat(language === 'zh' ? 'zh-CN' : 'en-US', {
        dateStyle: 'medium',
        timeZone: 'UTC',
      }).format(new Date(day))
    : '';

/** The first and the last day of a new plan. It begins today, by the student's clock, or next Monday. */
function spanOf({ fields }: UserCall, start: unknown, deadline: unknown) {
  const now = new Date(Date.now() + Number(fields.timeZone ?? 0) * 3_600_000);
  const day = now.toISOString().slice(0, 10);
  return {
    startOn: start === 1 ? addDays(day, 7 - ((now.getUTCDay() + 6) % 7)) : day,
    endOn: text(deadline).slice(0, 10) || undefined,
  };
}

const isOneOf = (value: unknown, allowed: number[]) => allowed.includes(value as number);

/** Takes away what has this id. Somebody else's plan counts as none. */
function remove(plans: { id: string }[], { fields }: UserCall) {
  const place = plans.findIndex(({ id }) => id === fields.id);
  if (place < 0) throw new Refusal(WRONG_INPUT, 'The plan does not exist any more.');
  plans.splice(place, 1);
}

/** How often students mean to study, and what they win by it. */
export const plans = (({ school }) => {
  const rewardPlansOf = new Map<string, RewardPlan[]>([['student', rewardPlans()]]);
  const ownRewardPlans = ({ id }: Account) => {
    const own = rewardPlansOf.get(id) ?? [];
    rewardPlansOf.set(id, own);
    return own;
  };
  const pageOfRewards = (
    account: Account,
    { rewardCycle = '', pageIndex = 1 }: Record<string, unknown> = {},
  ) => {
    const won = ownRewardPlans(account)
      .filter((plan) => rewardCycle === '' || String(plan.rewardCycle) === rewardCycle)
      .flatMap((plan) => plan.rewards.map(({ addedOn }) => ({ plan, addedOn })))
      .sort((a, b) => b.addedOn.localeCompare(a.addedOn));
    const end = Number(pageIndex) * PAGE_SIZE;
    return {
      pagedMyRewards: {
        totalCount: won.length,
        myRewardList: won.slice(end - PAGE_SIZE, end).map(({ plan, addedOn }) => ({
          rewardCycle: plan.rewardCycle,
          rewardData: plan.rewardData,
          addedOn: inWords(addedOn, account),
        })),
      },
    };
  };
  Object.assign(school.accounts.find(({ id }) => id === 'student') ?? {}, { studyPlans: studyPlans() });
  let lastId = 0;

  const routes: Routes = {
    '/mobile/me/studyplanlist/loadscreenview': {
      answer: ({ account }) => {
        const described = account.studyPlans.map(({ startOn, endOn, isOver, ...plan }) => ({
          isOver,
          plan: { ...plan, startOn: inWords(startOn, account), endOn: inWords(endOn, account) },
        }));
        return {
          studyPlanDetails: {
            currentStudyPlan: described.filter(({ isOver }) => !isOver).map(({ plan }) => plan),
            historyStudyPlans: described.filter(({ isOver }) => isOver).map(({ plan }) => plan),
          },
          reportMailDetails: {
            reportMails: account.reportEmails
              .split(';')
              .filter(Boolean)
              .map((email) => ({ email })),
          },
        };
      },
    },
    '/mobile/me/studyplanlist/deletestudyplan': {
      answer: (call) => remove(call.account.studyPlans, call),
    },
    '/mobile/me/addstudyplan/savestudyplan': {
      answer: (call) => {
        const { weekly, everyTime, startTime, deadline } = record(call.fields.saveVO);
        if (!isOneOf(weekly, [3, 4, 5, 6, 7]) || !isOneOf(everyTime, [20, 40, 60]))
          throw new Refusal(WRONG_INPUT, 'The plan is not valid.');
        call.account.studyPlans.push({
          id: `newstudy${++lastId}`,
          frequency: Number(weekly),
          duration: Number(everyTime),
          ...spanOf(call, startTime, deadline),
        });
      },
    },

    '/mobile/me/rewardplanlist/loadscreenview': {
      answer: ({ account }) => {
        const own = ownRewardPlans(account);
        return {
          rewardPlanDetails: {
            rewardPlans: own
              .filter(({ isOver }) => !isOver)
              .map(({ id, rewardCycle, startOn, endOn }) => ({
                id,
                rewardCycle,
                startOn: inWords(startOn, account),
                endOn: inWords(endOn, account),
              })),
            rewardPlansHistory: own
              .filter(({ isOver }) => isOver)
              .map(({ id, rewardCycle, rewardData, amount }) => ({
                id,
                rewardCycle,
                rewardData,
                amount: amount || '',
              })),
          },
        };
      },
    },
    '/mobile/me/rewardplanlist/deleterewardplan': {
      answer: (call) => remove(ownRewardPlans(call.account), call),
    },
    '/mobile/me/setrewardplan/saverewardplan': {
      answer: (call) => {
        const { rewardCycle, startTimeFlag, deadline, prize } = record(call.fields.saveVO);
        if (!isOneOf(rewardCycle, [0, 1, 2, 3, 4]) || !text(prize))
          throw new Refusal(WRONG_INPUT, 'The plan is not valid.');
        ownRewardPlans(call.account).push({
          id: `newreward${++lastId}`,
          rewardCycle: Number(rewardCycle),
          rewardData: text(prize),
          rewards: [],
          ...spanOf(call, startTimeFlag, deadline),
        });
      },
    },

    '/mobile/me/rewardhistory/loadscreenview': {
      answer: ({ account, fields }) => {
        const { rewards = [] } = ownRewardPlans(account).find(({ id }) => id === fields.id) ?? {};
        return {
          userRewardDetails: {
            userRewards: rewards.map(({ id, addedOn, isRedeemed }) => ({
              id,
              addedOn: inWords(addedOn, account),
              redeemed: isRedeemed ? 'True' : 'False',
            })),
          },
        };
      },
    },
    '/mobile/me/rewardhistory/updateredeem': {
      answer: ({ account, fields }) => {
        const reward = ownRewardPlans(account)
          .flatMap(({ rewards }) => rewards)
          .find(({ id }) => id === fields.id);
        if (!reward) throw new Refusal(WRONG_INPUT, 'The reward does not exist any more.');
        reward.isRedeemed = true;
      },
    },
    '/mobile/me/myrewards/loadscreenview': { answer: ({ account }) => pageOfRewards(account) },
    '/mobile/me/myrewards/loadmorerewards': {
      answer: ({ account, fields }) => pageOfRewards(account, record(fields.searchVO)),
    },
  };
  return { routes };
}) satisfies Subject;
