import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import type { SentenceData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { TextLooks } from '#/common/theme';
import { messageOf } from '#/common/utils/errors';
import { SentenceView } from '#/components/chinese/SentenceView';
import { AsrDiffText } from '#/components/speech/AsrDiffText';
import { leaveWithoutSpeech } from '#/components/speech/leaveWithoutSpeech';
import { SpeechTestBox } from '#/components/speech/SpeechTestBox';
import { Text } from '#/components/ui/Text';
import { SpeechRecognizeService } from '#/services/speech/SpeechRecognizeService';
import type { RecognitionResult } from '#/services/speech/types';
import { StoreManager } from '#/store/StoreManager';
import { SessionHelper } from '#/store/session/SessionHelper';
import type { RootState } from '#/store/types';
import { Section, Sections } from './Section';

const sentence: SentenceData = {
  words: [
    { chars: ['我'], syllables: ['wo3'] },
    { chars: ['喜', '欢'], syllables: ['xi3', 'huan1'] },
    { chars: ['喝'], syllables: ['he1'] },
    { chars: ['茶'], syllables: ['cha2'] },
    { chars: ['。'], syllables: ['。'] },
  ],
};
const charArray = sentence.words.flatMap(({ chars }) => chars);
const pinyinArray = sentence.words.flatMap(({ syllables = [] }) => syllables);
const audioPath = '~/fs/dictionary/word/wo3-xi3-huan1-he1-cha2.mp3';

const network = () =>
  new Promise<void>((resolve) => {
    const look = () => {
      if (!SessionHelper.isNetworkConnected()) return;
      stop();
      resolve();
    };
    const stop = StoreManager.getStore().subscribe(look);
    look();
  });

async function recognize(file: string) {
  await network();
  return SpeechRecognizeService.recognizeFile(file, { text: charArray.join(''), syllables: pinyinArray });
}

/** Say a sentence, hear yourself, and see what was understood. */
export function MicrophonePage() {
  const isConnected = useSelector(({ session }: RootState) => session.isConnected);
  const [told, setTold] = useState('');
  const [result, setResult] = useState<RecognitionResult>();
  const begin = () => {
    setTold('');
    setResult(undefined);
  };
  return (
    <Sections>
      <Section title="Say this">
        <SentenceView data={sentence} pinyinVisible style={UnitStyles.onlyWordFontSize} />
        <SpeechTestBox
          {...leaveWithoutSpeech}
          enableSpeechRecognize
          charArray={charArray}
          pinyinArray={pinyinArray}
          audioPath={audioPath}
          recordingTitle="click wave to stop recording"
          customRecognizeFileFunction={recognize}
          onStartRecord={begin}
          onEndRecord={() => setTold('AI intelligent analysis in progress……')}
          onRawTestResultCallBack={(response) => {
            setTold('');
            setResult(response);
          }}
          onError={(error) => setTold(messageOf(error))}
        />
        <Text look="note" style={styles.told}>
          {told && !isConnected ? 'It is kept until there is a network again.' : told}
        </Text>
      </Section>
      {result && (
        <Section title="Understood">
          <AsrDiffText nodes={result.nodeArray ?? []} showRealAnswer style={TextLooks.large} />
          <View>
            <Text look="large">{Math.round(result.accuracyScore)}</Text>
            <Text look="note">{result.passed ? 'All of it was right.' : 'Not quite yet.'}</Text>
          </View>
        </Section>
      )}
      <Section title="Only record">
        <SpeechTestBox {...leaveWithoutSpeech} audioPath={audioPath} />
      </Section>
    </Sections>
  );
}

const styles = StyleSheet.create({ told: { textAlign: 'center' } });
