import { StyleSheet, type TextStyle } from 'react-native';

import { system } from '#/platform/system';

const TEXT = '#242424';
const FILL = '#E4E4E4';
const BUBBLE = '#f2f2f2';
const AUDIO = '#33CC66';
const ATTENTION = '#FFB400';

const centered = { justifyContent: 'center', alignItems: 'center' } as const;
const framed = (borderColor: string, backgroundColor: string) => ({
  borderWidth: 1,
  borderColor,
  backgroundColor,
});
const audioIcon = (fontSize: number, lineHeight: number) => ({
  color: AUDIO,
  paddingRight: 10,
  fontSize,
  lineHeight,
});

const blockItemNoPinyin = {
  ...centered,
  minWidth: 40,
  height: 32,
  marginRight: 20,
  marginVertical: 10,
  borderRadius: 3,
  paddingHorizontal: 3,
};
const { height: _, ...block } = blockItemNoPinyin;

const choice = {
  justifyContent: 'center',
  minHeight: 45,
  borderRadius: 6,
  borderWidth: 1,
  borderColor: '#D1D1D1',
  marginBottom: 20,
  fontSize: 17,
} satisfies TextStyle;

const defFont = { fontSize: 17, lineHeight: 23, color: TEXT, letterSpacing: 0.1 };
const defTranslationFont = { ...defFont, fontSize: 13, lineHeight: 26 };

/** What the exercises look like, and the colours that mark an answer. */
export const UnitStyles = StyleSheet.create({
  itemDefColor: { color: TEXT },
  itemSelColor: { color: FILL },
  blockAnswerRight: { borderWidth: 1, borderColor: 'green' },
  blockAnswerRightFont: { color: 'green' },
  blockAnswerWrong: { borderWidth: 1, borderColor: 'red' },
  blockAnswerWrongFont: { color: 'red' },
  blockAnswerInsertionFont: { color: ATTENTION },
  blockAnswer: framed(FILL, FILL),
  blockSelect: framed('#aeaeae', '#ffffff'),
  blockSelected: framed('#111', '#ffffff'),
  blockSelectCurrent: framed('#d6fcfd', '#ccffff'),
  chooseView: { ...choice, paddingLeft: 25 },
  chooseViewCenter: { ...choice, alignItems: 'center' },
  chooseViewBorder: { borderWidth: 3, borderColor: '#4F8EF7' },

  blockItem: { ...block, minHeight: 36 },
  blockItemNoPinyin,
  borRadius3: { borderRadius: 3 },
  choiceWord: { paddingHorizontal: 1, paddingVertical: 0 },

  iconAudioOnly: audioIcon(50, 52),
  iconAudioSentence: audioIcon(27, 29),
  iconAudioWord: { ...audioIcon(27, 30), marginTop: system.os === 'ios' ? -10 : 0 },
  fatherUnitAudio: { fontSize: 60, color: ATTENTION },
  fatherUnitAudioView: { marginVertical: 20 },

  defFont,
  defTranslationFont,
  defFontPoea7: { ...defFont, lineHeight: 18 },
  defTranslationFontPoea7: { ...defTranslationFont, lineHeight: 14 },
  fontSize20: { fontSize: 20, lineHeight: 22 },
  fontSize23: { fontSize: 23, lineHeight: 26 },
  fontSize32: { fontSize: 32, lineHeight: 36 },
  fontSyllable: { fontSize: 60, lineHeight: 64 },
  onlyWordFontSize: { fontSize: 26, lineHeight: 29 },
  title: { color: '#777' },
  baseTitle: { fontSize: 17, color: '#777', marginVertical: 5 },

  container: { flex: 1, padding: 15, backgroundColor: '#ffffff' },
  centerAlign: centered,
  centerMain: { justifyContent: 'center' },
  centerCross: { alignItems: 'center' },
  flex1: { flex: 1 },
  flex2: { flex: 2 },
  flex3: { flex: 3 },
  flexDirectionRow: { flexDirection: 'row' },
  flexRowWrap: { flexDirection: 'row', flexWrap: 'wrap' },
  marginBottom30: { marginBottom: 30 },
  dividingLine: { height: 1, backgroundColor: '#B1B1B1', marginVertical: 6 },
  overlay: { position: 'absolute', top: 0, bottom: 0, width: '100%', zIndex: 999 },
  speechBoxContainer: { ...centered, position: 'absolute', bottom: 0, width: '100%' },
  btnSubmit: { ...centered, backgroundColor: '#1E90FF', width: '90%', height: 40, borderRadius: 30 },

  onlyImageSize: { width: 180, height: 120 },
  imagesSize: { width: 80, height: 80 },

  Avatar: { ...centered, width: 36, height: 36, borderRadius: 18, backgroundColor: BUBBLE, color: '#333' },
  ContainerStyle: {
    paddingHorizontal: 10,
    paddingVertical: 2,
    borderRadius: 5,
    maxWidth: 240,
    overflow: 'hidden',
  },
  LeftConversation: { backgroundColor: BUBBLE, alignSelf: 'flex-start' },
  CenterConversation: { backgroundColor: BUBBLE, alignSelf: 'center' },
  RightConversation: { backgroundColor: BUBBLE, alignSelf: 'flex-end' },
});
