import '#/assemble';

import { afterAll, beforeAll, expect, test } from 'vitest';

import type { ApiError, Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { OfflineHomeworkApi } from '#/services/homework/OfflineHomeworkApi';
import { AccountService } from '#/services/session/AccountService';
import { type Sandbox, startSandbox } from '../../sandbox/server';
import { ForgetPasswordService } from './account/forgetpassword/ForgetPasswordService';
import { LoginService } from './account/login/LoginService';
import { RegisterService } from './account/register/RegisterService';
import { register } from './account/register/reducer';
import { CourseUnitApi } from './course/unit/CourseUnitApi';
import { AddStudyPlanApi } from './me/addStudyPlan/AddStudyPlanApi';
import { FeedbackSuggestionApi } from './me/feedbackSuggestion/FeedbackSuggestionApi';
import { SetRewardPlanApi } from './me/setRewardPlan/SetRewardPlanApi';
import { MemberTestApi } from './member/MemberTestApi';
import { PlanPracticeApi } from './parlova/practice/PlanPracticeApi';

let school: Sandbox;
beforeAll(async () => {
  school = await startSandbox();
  ApiClient.setBaseURL(school.url);
});
afterAll(() => school.close());

const email = 'student@tovira.test';
const password = { password: 'better26', confirmPassword: 'better26' };
const userId = 'student';
const studyPlan = { userId, weekly: 3, everyTime: 20, startTime: 0 };
const rewardPlan = { userId, rewardCycle: 0, startTimeFlag: 0, prize: 'A kite' } as const;
const feedback = { userId, title: 'Thanks', content: 'I like it.' };
const task = { courseId: 'book', studyTaskId: 'task', unitResults: [] };
const { accountVO } = register.INITIAL_STATE;
test.each<[string, (...ends: Callbacks) => void]>([
  ['/account/sendverifycode', (...ends) => AccountService.sendVerifyCode({ email }, ...ends)],
  [
    '/account/forgetpassword/getverifycode',
    (...ends) => ForgetPasswordService.sendVerifyCode({ email }, ...ends),
  ],
  [
    '/account/resetpassword',
    (...ends) => ForgetPasswordService.resetPassword({ email, verificationCode: '1', ...password }, ...ends),
  ],
  ['/account/register', (...ends) => RegisterService.register({ ...accountVO, ...password }, ...ends)],
  ['/account/bindemail', (...ends) => AccountService.bindEmail({ email, code: '1' }, ...ends)],
  ['/account/linkexistaccount', (...ends) => AccountService.linkToExistAccount({ email }, ...ends)],
  ['/account/wxlogin', (...ends) => LoginService.wechatLogin('1', ...ends)],
  ['/mobile/me/addstudyplan/savestudyplan', (...ends) => AddStudyPlanApi.saveStudyPlan(studyPlan, ...ends)],
  [
    '/mobile/me/setrewardplan/saverewardplan',
    (...ends) => SetRewardPlanApi.saveRewardPlan(rewardPlan, ...ends),
  ],
  [
    '/mobile/me/feedbacksuggestion/savefeedbacksuggestion',
    (...ends) => FeedbackSuggestionApi.saveFeedbackSuggestion(feedback, ...ends),
  ],
  ['/me/reportofflineproblem', (...ends) => OfflineHomeworkApi.reportOfflineProblem({} as never, ...ends)],
  ['/mobile/course/unit/completestudytask', (...ends) => CourseUnitApi.completeStudyTask(task, ...ends)],
  [
    '/mobile/member/testunit/completetest',
    (...ends) => MemberTestApi.completeTest({ examId: 'exam', unitResults: [] }, ...ends),
  ],
  ['/mobile/parlova/practice/complete', (...ends) => PlanPracticeApi.complete({ planId: 'plan' }, ...ends)],
])(
  '%s, whose answer is lost, isn’t sent again: the code is spent, or it would be there or count twice',
  async (path, ask) => {
    school.drop(path);
    const error = await new Promise<ApiError>((resolve, reject) => ask(reject, resolve));
    expect(error.code).toBe(-101);
    expect(school.received(path)).toHaveLength(1);
  },
);
