// Nothing runs this file: the type check reads it. Each marked line is a slip that must not compile.

import type { Callbacks } from '#/common/callbacks';
import { NavigationService } from '#/navigation/NavigationService';
import { homeworkRunner } from '#/services/homework/steps';
import { defineScreen } from '#/store/defineScreen';
import { BaseAuthorizedScreen } from './BaseAuthorizedScreen';
import { on } from './BaseReducerScreen';
import { connectScreen } from './connectScreen';
import type { PropsOf } from './screenProps';

const search = (_: { text: string }, ..._ends: Callbacks<{ name: string }[]>) => {};
const names = { names: [] as string[] };

const people = defineScreen('screens.me.rewardHistory', names, {
  steps: {
    search: { call: search, success: (_, found) => ({ names: found.map(({ name }) => name) }) },
  },
  changes: { rename: (_, { name }: { name: string }) => ({ names: [name] }) },
});

defineScreen('gallery', names, {
  steps: {
    search: {
      call: search,
      // @ts-expect-error: the call has no such field
      keeps: ['txt'],
      // @ts-expect-error: the answer has no such field
      success: (_, found) => ({ names: found.map(({ nam }) => nam) }),
    },
    other: {
      call: search,
      // @ts-expect-error: the slice has no such field
      success: (_, found) => ({ nams: found.map(({ name }) => name) }),
    },
    restart: {
      // @ts-expect-error: those who listen to this step need the homework's ids
      as: homeworkRunner.restart,
      call: search,
    },
  },
});

type Props = PropsOf<typeof people> & { isNew: boolean; onClose?: () => void };
class PeopleView extends BaseAuthorizedScreen<Props, { at: number }> {
  override componentDidUpdate(previous: Props, previousState: { at: number }) {
    super.componentDidUpdate(previous);
    if (previousState.at !== this.state.at) this.props.searchAsync({ text: 'a' });
    // @ts-expect-error: a wrong field
    this.props.searchAsync({ txt: 'a' });
    // @ts-expect-error: a wrong field
    this.props.rename({ nam: 'a' });
    // @ts-expect-error: the screen has no such text
    this.props.t('redem');
    // @ts-expect-error: nothing opens this screen with it
    this.params.name;
    // @ts-expect-error: the answer is a list
    this.answerTo(people.steps.search)?.name;
    // @ts-expect-error: a wrong field of an answer
    on(people.steps.search, { done: ({ data }) => data[0]?.nam });
  }
}

export const People = connectScreen(PeopleView, people);
const { navigation } = new PeopleView({} as Props).props;
export const inside = [
  <People key="1" navigation={navigation} isNew />,
  // @ts-expect-error: a property of its own is missing
  <People key="2" navigation={navigation} />,
];

// @ts-expect-error: a slice's other screen needs its own name
connectScreen(PeopleView, { ...people, routeName: 'screens.me.about' });
// @ts-expect-error: a wrong parameter
NavigationService.navigateToPage(null, 'screens.me.rewardHistory', { ident: '1' });
// @ts-expect-error: this screen can't do without
NavigationService.navigateToPage(null, 'screens.conversation.chat');
// @ts-expect-error: this one takes nothing
NavigationService.navigateToPage(null, 'screens.me.about', { id: '1' });
// @ts-expect-error: pressing hands over an event, not fields
export const press: (event: { nativeEvent: object }) => void = people.Actions.searchAsync;
