import { BaseRoutedScreen } from '#/components/base/BaseRoutedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { ScreenProps } from '#/components/base/screenProps';
import { Button } from '#/components/ui/Button';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Text } from '#/components/ui/Text';
import { ApiClient } from '#/services/apiClient/ApiClient';
import type { StepState } from '#/store/AsyncActionReducers';
import { stepHandlers, stepThunk, stepTypes } from '#/store/asyncStep';
import { createReducer } from '#/store/createReducer';
import { DynamicReducer } from '#/store/DynamicReducer';
import { Section, Sections } from './Section';

const KEY = 'gallery';
const { loadScreenView, save } = stepTypes(KEY, 'loadScreenView', 'save');

const INITIAL_STATE: StepState = {};
const reducer = new DynamicReducer(KEY, createReducer(INITIAL_STATE, stepHandlers(loadScreenView, save)));
const Actions = {
  loadScreenViewAsync: stepThunk(loadScreenView, (_: undefined, onSuccess, onFailure) =>
    ApiClient.forcePost('/sandbox/echo', { greeting: '你好！' }, onSuccess, onFailure),
  ),
  saveAsync: stepThunk(save, (_: undefined, onSuccess, onFailure) =>
    ApiClient.forcePost('/sandbox/nowhere', {}, onSuccess, onFailure),
  ),
};

type Props = ScreenProps<StepState, typeof Actions>;

/** A screen that asks the service, and what becomes of it when something fails. */
class SamplePageView extends BaseRoutedScreen<Props, { isBroken: boolean }> {
  override state = { isBroken: false };

  override get routeName() {
    return KEY;
  }

  override get reducer() {
    return reducer;
  }

  /** Its failure has a page of its own, so no toast repeats it. */
  override get actionHandlers() {
    return { [loadScreenView.ASYNC]: {} };
  }

  override componentDidMount() {
    super.componentDidMount();
    this.props.loadScreenViewAsync();
  }

  override renderScreen() {
    if (this.state.isBroken) throw new Error('This page was told to fail.');
    const load = this.getExecutedAction(loadScreenView.ASYNC);
    if (!load?.isDone) return <LoadingIndicator />;
    const { greeting } = load.data as { greeting: string };
    return (
      <Sections>
        <Section title="From the service">
          <Text style={{ fontSize: 20, lineHeight: 28, textAlign: 'center' }}>{greeting}</Text>
          <Button title="Load again" kind="light" onPress={() => this.props.loadScreenViewAsync()} />
        </Section>
        <Section title="Failures">
          <Button title="A step that is refused" kind="light" onPress={() => this.props.saveAsync()} />
          <Button title="While drawing" kind="light" onPress={() => this.setState({ isBroken: true })} />
        </Section>
      </Sections>
    );
  }
}

export const SamplePage = connectScreen(SamplePageView, { reducer, INITIAL_STATE, Actions });
