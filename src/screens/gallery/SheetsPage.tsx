import { useRef, useState } from 'react';

import { AppSizes, TextLooks } from '#/common/theme';
import { actionSheet } from '#/components/ui/ActionSheet';
import { BottomSheet, type SheetStage } from '#/components/ui/BottomSheet';
import { BulletinBoard, type BulletinOption } from '#/components/ui/BulletinBoard';
import { Button } from '#/components/ui/Button';
import { EmptyState } from '#/components/ui/EmptyState';
import { ScrollView } from '#/components/ui/ScrollView';
import { ShareBulletinBoard } from '#/components/ui/ShareBulletinBoard';
import { Text } from '#/components/ui/Text';
import { TextInput } from '#/components/ui/TextInput';
import { toastHost } from '#/components/ui/ToastHost';
import { colors } from './colors';
import { Section, Sections } from './Section';

const say = (text: string) => () => toastHost.show({ text });
const options: BulletinOption[] = [
  { icon: 'camera', text: 'Camera', action: say('Camera') },
  { icon: 'picture-o', text: 'Pictures', background: colors.green, action: say('Pictures') },
  { icon: 'microphone', text: 'Voice', background: colors.blue, action: say('Voice') },
  { icon: 'map-marker', text: 'A place with a long name', background: colors.red, action: say('Place') },
  { icon: 'book', text: 'Book', action: say('Book') },
];

export function SheetsPage() {
  const share = useRef<ShareBulletinBoard>(null);
  const board = useRef<BulletinBoard>(null);
  const titled = useRef<BulletinBoard>(null);
  const own = useRef<BulletinBoard>(null);
  return (
    <Sections>
      <Section title="Share sheet">
        <Button title="Share the app" kind="light" onPress={() => share.current?.show()} />
      </Section>
      <Section title="Option board">
        <Button title="One row" kind="light" onPress={() => board.current?.show()} />
        <Button title="Two rows and a title" kind="light" onPress={() => titled.current?.show()} />
        <Button title="Content of its own" kind="light" onPress={() => own.current?.show()} />
      </Section>
      <Section title="Action sheet">
        <Button
          title="What to do with a message"
          kind="light"
          onPress={() =>
            actionSheet.show({
              title: 'Option',
              options: [
                { text: 'Copy', onPress: say('Copied') },
                { text: 'Delete', destructive: true, onPress: say('Deleted') },
              ],
            })
          }
        />
      </Section>
      <PlainSheet />
      <ShareBulletinBoard
        ref={share}
        shareLinkTitle="Tovira"
        shareLinkMessage="Learn Chinese"
        shareLink="https://example.org/"
        shareLinkLogo="https://example.org/logo.png"
      />
      <BulletinBoard ref={board} optionList={options.slice(0, 3)} />
      <BulletinBoard ref={titled} optionList={options} title="Add to the message" />
      <BulletinBoard ref={own} boardHeight={360}>
        <EmptyState text="Nothing to choose from yet" />
      </BulletinBoard>
    </Sections>
  );
}

/** Dragged by its handle, it closes or grows. */
function PlainSheet() {
  const [stage, setStage] = useState<SheetStage>('gone');
  return (
    <Section title="Sheet with a handle">
      <Button title="Half the screen" kind="light" onPress={() => setStage('open')} />
      <BottomSheet
        stage={stage}
        height={AppSizes.screen.height / 2}
        tallHeight={AppSizes.screen.height * 0.85}
        hasHandle
        onBack={() => setStage('leaving')}
        onGone={() => setStage('gone')}
      >
        <ScrollView contentContainerStyle={{ padding: AppSizes.edge }}>
          <TextInput placeholder="It stays above the keyboard" style={TextLooks.body} />
          <Text look="body">{'学而时习之，不亦说乎？'.repeat(80)}</Text>
        </ScrollView>
      </BottomSheet>
    </Section>
  );
}
