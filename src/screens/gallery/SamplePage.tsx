import type { Callbacks } from '#/common/callbacks';
import { BaseRoutedScreen } from '#/components/base/BaseRoutedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { Button } from '#/components/ui/Button';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Text } from '#/components/ui/Text';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { defineScreen } from '#/store/defineScreen';
import { Section, Sections } from './Section';

const sample = defineScreen(
  'gallery',
  {},
  {
    steps: {
      loadScreenView: {
        call: (_: undefined, ...ends: Callbacks<{ greeting: string }>) =>
          ApiClient.forcePost('/sandbox/echo', { greeting: '你好！' }, ...ends),
      },
      save: {
        call: (_: undefined, ...ends: Callbacks<unknown>) =>
          ApiClient.forcePost('/sandbox/nowhere', {}, ...ends),
      },
    },
  },
);

/** A screen that asks the service, and what becomes of it when something fails. */
class SamplePageView extends BaseRoutedScreen<PropsOf<typeof sample>, { isBroken: boolean }> {
  override state = { isBroken: false };

  override load() {
    this.props.loadScreenViewAsync();
  }

  override renderScreen() {
    if (this.state.isBroken) throw new Error('This page was told to fail.');
    const answer = this.answerTo(sample.steps.loadScreenView);
    if (!answer) return <LoadingIndicator />;
    return (
      <Sections>
        <Section title="From the service">
          <Text look="large" style={{ textAlign: 'center' }}>
            {answer.greeting}
          </Text>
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

export const SamplePage = connectScreen(SamplePageView, sample);
