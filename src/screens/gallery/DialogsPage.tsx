import { useRef, useState } from 'react';

import { AppSizes } from '#/common/theme';
import { AdaptiveFooter } from '#/components/ui/AdaptiveFooter';
import { Button } from '#/components/ui/Button';
import { CommonModal } from '#/components/ui/CommonModal';
import { ConfirmModal } from '#/components/ui/ConfirmModal';
import { ImagePickerModal } from '#/components/ui/ImagePickerModal';
import { NoticeModal } from '#/components/ui/NoticeModal';
import { PopupMenu } from '#/components/ui/PopupMenu';
import { Text } from '#/components/ui/Text';
import { toastHost } from '#/components/ui/ToastHost';
import { showAlert } from '#/platform/alert';
import { Section, Sections } from './Section';

const say = (text: string) => toastHost.show({ text });

export function DialogsPage() {
  const dialog = useRef<CommonModal | null>(null);
  const photo = useRef<ImagePickerModal>(null);
  const [open, setOpen] = useState<'question' | 'notice' | 'menu'>();
  const close = () => setOpen(undefined);
  const plain = {
    showModalHeader: false,
    showCancelButton: false,
    showConfirmButton: true,
    onConfirmButtonPress: null,
  };
  return (
    <Sections>
      <Section title="Dialog">
        <Button
          title="A message"
          kind="light"
          onPress={() => dialog.current?.show({ ...plain, body: 'Your homework was handed in.' })}
        />
        <Button
          title="A question"
          kind="light"
          onPress={() =>
            dialog.current?.show({
              showModalHeader: true,
              headerSubject: 'Leave the exercise?',
              showCloseButton: true,
              body: 'What you have done so far is kept.',
              showConfirmButton: true,
              showCancelButton: true,
              onConfirmButtonPress: () => {
                say('A toast over the dialog');
              },
              tapOutsideCloseCallBack: () => say('Tapped outside'),
            })
          }
        />
        <Button
          title="A long text"
          kind="light"
          onPress={() =>
            dialog.current?.show({
              ...plain,
              showModalHeader: true,
              headerSubject: 'A subject that is longer than the header of this dialog',
              body: <Text look="body">{'学而时习之，不亦说乎？'.repeat(80)}</Text>,
            })
          }
        />
      </Section>
      <Section title="Alert">
        <Button
          title="A note"
          kind="light"
          onPress={() => showAlert('Saved', 'The new name is shown from now on.')}
        />
        <Button
          title="A long note"
          kind="light"
          onPress={() => showAlert('Not saved', 'The service gave a very long reason. '.repeat(30))}
        />
        <Button
          title="A choice"
          kind="light"
          onPress={() =>
            showAlert('Delete the recording?', 'It can’t be brought back.', [
              { text: 'Cancel', style: 'cancel' },
              { text: 'Delete', style: 'destructive', onPress: () => say('Deleted') },
            ])
          }
        />
        <Button
          title="Long answers"
          kind="light"
          onPress={() =>
            showAlert('The homework is not finished', 'Two exercises are left. What you did is kept.', [
              { text: 'Back to the exercise', style: 'cancel' },
              { text: 'Hand it in as it is' },
            ])
          }
        />
        <Button
          title="Three answers"
          kind="light"
          onPress={() =>
            showAlert('Need Record Permission', undefined, [
              { text: 'OK' },
              { text: 'Maybe next time' },
              { text: 'Cancel', style: 'cancel' },
            ])
          }
        />
      </Section>
      <Section title="Drawn by their owner">
        <Button title="A question with a cross" kind="light" onPress={() => setOpen('question')} />
        <Button title="A notice" kind="light" onPress={() => setOpen('notice')} />
        <Button title="A menu" kind="light" onPress={() => setOpen('menu')} />
      </Section>
      <Section title="Photo">
        <Button
          title="Choose a photo"
          kind="light"
          onPress={() =>
            photo.current?.showImagePicker(null, (answer) => say(JSON.stringify(answer).slice(0, 100)))
          }
        />
      </Section>
      <Section title="Below a dialog that covers the screen">
        <AdaptiveFooter>
          <Button small title="Cancel" kind="light" onPress={() => say('Cancelled')} />
          <Button small title="OK" onPress={() => say('Done')} />
        </AdaptiveFooter>
      </Section>
      {open === 'question' && (
        <ConfirmModal title="Confirm" text="Put Jun on the blacklist?" onOK={close} onCancel={close} />
      )}
      {open === 'notice' && (
        <NoticeModal
          title="Already five minutes"
          text="It is more fun with friends."
          button1Text="Invite friends"
          onButton1={close}
          onCancel={close}
        />
      )}
      {open === 'menu' && (
        <PopupMenu
          title="Jun"
          items={['Say hello', 'Wave'].map((text) => ({ text, onPress: () => say(text) }))}
          x={AppSizes.screen.width}
          y={AppSizes.header}
          onHide={close}
        />
      )}
      <CommonModal
        childRef={(mounted) => {
          dialog.current = mounted;
        }}
      />
      <ImagePickerModal ref={photo} />
    </Sections>
  );
}
