import { Button } from '#/components/ui/Button';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { Section, Sections } from './Section';

const long = 'Page load failed. Reason: the service could not be reached within thirty seconds. Code: -100';

export const ToastsPage = () => (
  <Sections>
    <Section title="At the top">
      <Button title="Plain" kind="light" onPress={() => ToastHelper.show('Copied')} />
      <Button title="Success" kind="light" onPress={() => ToastHelper.success('发送报告成功！')} />
      <Button
        title="Warning"
        kind="light"
        onPress={() => ToastHelper.warning('3 tasks wait for a network')}
      />
      <Button
        title="Danger"
        kind="light"
        onPress={() => ToastHelper.danger({ text: long, duration: 15000 })}
      />
      <Button
        title="Too long"
        kind="light"
        onPress={() => ToastHelper.danger({ text: long.repeat(10), duration: 15000 })}
      />
    </Section>
    <Section title="At the bottom">
      <Button
        title="With a button"
        kind="light"
        onPress={() => ToastHelper.show({ text: 'Recording kept', position: 'bottom', buttonText: 'OK' })}
      />
    </Section>
  </Sections>
);
