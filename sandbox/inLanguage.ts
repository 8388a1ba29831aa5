/** What the service says to students, for those who read Chinese. */
const MESSAGES: Record<string, string> = {
  'Please sign in again.': '请重新登录。',
  'The email address or the password is wrong.': '邮箱或密码错误。',
  'The email address is not valid.': '邮箱地址无效。',
  'The password is not valid.': '密码无效。',
  'The verification code is wrong.': '验证码错误。',
  'The email address has an account.': '该邮箱已注册。',
  'The email address has no account.': '该邮箱尚未注册。',
  'The sign-in was refused.': '登录被拒绝。',
  'The old password is wrong.': '旧密码错误。',
  'The account belongs to somebody else.': '该账号已被其他人绑定。',
  'The name is empty.': '名字不能为空。',
  'The plan does not exist any more.': '该计划已不存在。',
  'The reward does not exist any more.': '该奖励已不存在。',
  'The book does not exist.': '该教材不存在。',
  'The plan is not valid.': '计划无效。',
  'The homework does not exist any more.': '该作业已不存在。',
  'The unit does not exist any more.': '该练习已不存在。',
  'The message is empty.': '消息不能为空。',
  'There is no such conversation.': '该会话不存在。',
  'There is no such message.': '该消息不存在。',
  'Nobody leaves a class here.': '不能退出班级群聊。',
  'Only who began the conversation takes others out.': '只有会话的创建者可以移除成员。',
};

/** A message in the language that the call asks for. */
export const inLanguage = (message: string, language = '') =>
  (language.startsWith('zh') && MESSAGES[message]) || message;
