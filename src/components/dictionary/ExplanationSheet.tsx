import { Component } from 'react';
import { StyleSheet } from 'react-native';

import type { WordData } from '#/common/sentence/types';
import { AppSizes } from '#/common/theme';
import { BottomPopExplanationInstance } from '#/components/chinese/BottomPopExplanationInstance';
import type { Letter } from '#/components/chinese/CharPinyinCell';
import { sound } from '#/components/media/sound';
import { BottomSheet, type SheetStage } from '#/components/ui/BottomSheet';
import { OverScreen, shownScreen } from '#/components/ui/OverScreen';
import { ScrollView } from '#/components/ui/ScrollView';
import { addresses } from '#/services/dictionary/addresses';
import { DictionaryService } from '#/services/dictionary/DictionaryService';
import type { DictionaryLetterEntry, DictionaryWordEntry } from '#/services/dictionary/entries';
import { LetterExplanation } from './LetterExplanation';
import type { Explained } from './parts';
import { WordExplanation } from './WordExplanation';

type State = {
  stage: SheetStage;
  wordData: Explained<WordData, DictionaryWordEntry> | null;
  /** Stands before the word. */
  letterData: Explained<Letter, DictionaryLetterEntry> | null;
};

const CLOSED: State = { stage: 'gone', wordData: null, letterData: null };

/** The dictionary of the app. It opens at once with the word that was tapped, and fills itself. */
export class ExplanationSheet extends Component<object, State> {
  override state = CLOSED;
  /** The number of the latest question, until it is answered. */
  private pending: number | null = null;
  private questions = 0;
  /** The one over which the latest question was asked. */
  private screen: string | undefined;

  override componentDidMount() {
    BottomPopExplanationInstance.BottomPopExplanationInstanceE = this;
  }

  override componentWillUnmount() {
    if (BottomPopExplanationInstance.BottomPopExplanationInstanceE === this)
      BottomPopExplanationInstance.BottomPopExplanationInstanceE = null;
    this.pending = null;
  }

  /** Shows a question, and later its answer: unless there is a newer question by then, or the sheet has been closed. */
  private async ask<Asked, Entry>(
    origin: Asked,
    find: Promise<Entry | null>,
    show: (explained: Explained<Asked, Entry>) => void,
  ) {
    this.questions += 1;
    const own = this.questions;
    this.pending = own;
    this.screen = shownScreen();
    show({ origin });
    const answer = await find.then(
      (entry) => ({ origin, entry }),
      () => ({ origin, hasFailed: true }),
    );
    if (this.pending !== own) return;
    this.pending = null;
    show(answer);
  }

  private showWord = (wordData: Explained<WordData, DictionaryWordEntry>) => {
    const { origin, entry } = wordData;
    this.setState({ stage: 'open', wordData, letterData: null });
    // Nobody has asked for it yet: a word without a recording opens silently.
    if (entry !== undefined && this.screen === shownScreen())
      sound.play(addresses.wordSound(origin, entry), { onError: () => {} });
  };

  handleWordExplanationSheet = (word: WordData) => {
    // Some exercises have the characters as a text.
    const origin = { ...word, chars: [...word.chars] };
    void this.ask(origin, DictionaryService.findWord(origin), this.showWord);
  };

  handleLetterExplanationSheet = (letter: Letter) =>
    void this.ask(letter, DictionaryService.findLetter(letter.char), (letterData) =>
      this.setState({ stage: 'open', letterData }),
    );

  handleNoData(word: WordData) {
    if (this.pending === null) return;
    this.pending = null;
    this.showWord({ origin: word, entry: null });
  }

  private backToWord = () => {
    const { wordData } = this.state;
    this.pending = null;
    this.setState({ letterData: null });
    // The character was asked for before the word had its answer.
    if (wordData && wordData.entry === undefined) this.handleWordExplanationSheet(wordData.origin);
  };

  private close = () => {
    this.pending = null;
    this.setState(CLOSED);
    sound.stop();
  };

  override render() {
    const { stage, wordData, letterData } = this.state;
    if (stage === 'gone') return null;
    const subject = letterData?.origin.char ?? wordData?.origin.chars.join('');
    return (
      <OverScreen screen={this.screen} isOpen={stage === 'open'} onLeave={this.close}>
        <BottomSheet
          stage={stage}
          label={subject}
          height={AppSizes.screen.height / 2}
          tallHeight={AppSizes.screen.height * 0.85}
          hasHandle
          rises={false}
          onBack={this.close}
          onGone={this.close}
        >
          <ScrollView
            key={`${letterData ? 'letter' : 'word'} ${subject}`}
            contentContainerStyle={styles.content}
          >
            {letterData ? (
              <LetterExplanation
                {...letterData}
                onBack={wordData ? this.backToWord : undefined}
                onReload={() => this.handleLetterExplanationSheet(letterData.origin)}
              />
            ) : (
              wordData && (
                <WordExplanation
                  {...wordData}
                  onLetter={this.handleLetterExplanationSheet}
                  onReload={() => this.handleWordExplanationSheet(wordData.origin)}
                />
              )
            )}
          </ScrollView>
        </BottomSheet>
      </OverScreen>
    );
  }
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: AppSizes.edge, padding: AppSizes.edge, paddingTop: 0 },
});
