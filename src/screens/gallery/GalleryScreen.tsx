import { type ComponentType, useState } from 'react';
import { View } from 'react-native';

import { AppSizes } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { HeaderButton } from '#/components/ui/Header';
import { ListGroup, ListRow } from '#/components/ui/ListRow';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { type Navigation, NavigationService } from '#/navigation/NavigationService';
import { i18n } from '#/translations';
import { AnswersPage } from './AnswersPage';
import { ArticlesPage } from './ArticlesPage';
import { BattlePage } from './BattlePage';
import { BlanksPage } from './BlanksPage';
import { ControlsPage } from './ControlsPage';
import { DialogsPage } from './DialogsPage';
import { ExercisesPage } from './ExercisesPage';
import { HeadersPage } from './HeadersPage';
import { LoadErrorPage } from './LoadErrorPage';
import { LoadingPage } from './LoadingPage';
import { MicrophonePage } from './MicrophonePage';
import { PagesPage } from './PagesPage';
import { PicturesPage } from './PicturesPage';
import { SamplePage } from './SamplePage';
import { ScreensPage } from './ScreensPage';
import { SentencesPage } from './SentencesPage';
import { SheetsPage } from './SheetsPage';
import { SpeechPage } from './SpeechPage';
import { StrokesPage } from './StrokesPage';
import { ToastsPage } from './ToastsPage';
import { TypingPage } from './TypingPage';

/** What the gallery shows. A page scrolls by itself if it has to. */
const pages: { title: string; note: string; Content: ComponentType<{ navigation: Navigation }> }[] = [
  { title: 'Screens', note: 'Any screen by its name', Content: ScreensPage },
  { title: 'Headers', note: 'The bar at the top of a screen', Content: HeadersPage },
  { title: 'Pages', note: 'Side by side, under their titles', Content: PagesPage },
  { title: 'Controls', note: 'Buttons, rows, boxes, avatars, texts', Content: ControlsPage },
  { title: 'Dialogs', note: 'Questions, alerts, the photo dialog', Content: DialogsPage },
  { title: 'Sheets', note: 'Sharing, options, actions', Content: SheetsPage },
  { title: 'Messages', note: 'Toasts of every kind', Content: ToastsPage },
  { title: 'Loading', note: 'Spinners, rings, the overlay', Content: LoadingPage },
  { title: 'A sample screen', note: 'From the service, and how it fails', Content: SamplePage },
  { title: 'Load error', note: 'A screen that could not be loaded', Content: LoadErrorPage },
  { title: 'Pictures', note: 'Everything that is drawn', Content: PicturesPage },
  { title: 'Sentences', note: 'Pinyin, marks, dialogues, reading along', Content: SentencesPage },
  { title: 'Answers', note: 'Choices, tiles and their marks', Content: AnswersPage },
  { title: 'Exercises', note: 'Each one in every mode, and what it reports', Content: ExercisesPage },
  { title: 'Microphone', note: 'Speak, hear yourself, be understood', Content: MicrophonePage },
  { title: 'Articles', note: 'Recordings, pages, pictures, reference answers', Content: ArticlesPage },
  { title: 'Strokes', note: 'How characters are written', Content: StrokesPage },
  { title: 'Typing', note: 'Pinyin that becomes Chinese, and the answer sheet', Content: TypingPage },
  { title: 'Blanks', note: 'Typed, written in the sheet, drawn by hand', Content: BlanksPage },
  { title: 'Speech', note: 'Marked sentences and judged recordings', Content: SpeechPage },
  { title: 'Battles', note: 'How one has ended', Content: BattlePage },
];

const nextLanguage = () => i18n.changeLanguage(i18n.language === 'zh' ? 'en' : 'zh');

/** Every shared widget in each of its states, for those who build the app. */
export function GalleryScreen({ navigation }: { navigation: Navigation }) {
  const [open, setOpen] = useState<(typeof pages)[number]>();
  if (open)
    return (
      <Page>
        <AppHeader title={open.title} onBack={() => setOpen(undefined)} />
        <View style={{ flex: 1 }}>
          <open.Content navigation={navigation} />
        </View>
      </Page>
    );
  return (
    <Page>
      <AppHeader
        title="Gallery"
        onBack={NavigationService.goBack}
        right={<HeaderButton title={i18n.language === 'zh' ? 'English' : '中文'} onPress={nextLanguage} />}
      />
      <ScrollView contentContainerStyle={{ paddingBottom: AppSizes.padding }}>
        <ListGroup>
          {pages.map((page, i) => (
            <ListRow
              key={page.title}
              title={page.title}
              note={page.note}
              last={i === pages.length - 1}
              onPress={() => setOpen(page)}
            />
          ))}
        </ListGroup>
      </ScrollView>
    </Page>
  );
}
