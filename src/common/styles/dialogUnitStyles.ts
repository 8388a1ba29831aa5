import { StyleSheet } from 'react-native';

const TEXT = '#242424';
const OWN = '#A9EA7A';
const KEYWORD = '#1785af';
const GREEN = '#22D59E';
const BLUE = '#0099ff';

const centered = { justifyContent: 'center', alignItems: 'center' } as const;
const action = { ...centered, width: 130, height: 40, borderRadius: 20 };
const pill = {
  ...centered,
  alignSelf: 'flex-start',
  height: 30,
  borderRadius: 15,
  paddingHorizontal: 20,
} as const;
const translation = { fontSize: 14, lineHeight: 21, letterSpacing: 0.1, color: TEXT };
/** What stands beside a bubble, at its outer edge. */
const beside = (side: 'left' | 'right', distance: number, top = 0) =>
  ({ position: 'absolute', [side]: -distance, top, zIndex: 999 }) as const;

/** The exercises in which dialogues and texts are spoken, and their results. */
export const dialogUnitStyles = StyleSheet.create({
  dialogsFontSize: { fontSize: 18 },
  dialogsLineHeight: { lineHeight: 26 },
  pinyinFontSize: { fontSize: 12 },
  titleFontSize: { fontSize: 16, marginVertical: 4 },
  dialogsTranslation: { ...translation, marginTop: -5, marginBottom: 2 },
  dialogMissWords: { fontSize: 14 },

  // A text that is read aloud.
  dialogsFontSizeKL: { fontSize: 18 },
  dialogsTranslationKL: { ...translation, marginBottom: 10 },
  dialogsModalFontSizeKL: { fontSize: 16, lineHeight: 24 },
  dialogsModalFontBigSizeKL: { fontSize: 18, lineHeight: 24, fontWeight: 'bold' },

  descript: {
    width: '100%',
    marginHorizontal: 20,
    marginVertical: 10,
    paddingHorizontal: 5,
    borderRadius: 4,
    backgroundColor: '#eee',
  },
  labaOrange: { width: 24, color: '#FFC000' },
  labaStop: { width: 22, marginTop: 2, fontSize: 20, color: '#777' },

  // Lines of the others stand on the left, the learner's own on the right.
  dialog: { paddingHorizontal: 5, borderWidth: 1, borderColor: '#f0f0f0', borderRadius: 6 },
  ownerBg: { backgroundColor: OWN },
  dialogOther: { borderWidth: 1, borderColor: '#E6E6E6', borderRadius: 6 },
  dialogOwn: { backgroundColor: OWN, borderRadius: 6 },
  dialogOwnBottom: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 40,
    minWidth: 190,
    borderTopWidth: 1,
    borderTopColor: '#fff',
  },
  dialogContentViewLeft: { flexGrow: 1, paddingHorizontal: 10, marginRight: 32 },
  dialogContentViewRight: { flexGrow: 1, paddingHorizontal: 10, marginLeft: 32 },
  dialogAudioLeft: beside('right', 28),
  dialogAudioRight: beside('left', 23),
  dialogRefreshLeft: beside('right', 23, 23),
  dialogRefreshRight: beside('left', 23, 23),
  dialogKey: { paddingLeft: 10, paddingRight: 1, paddingBottom: 5 },
  dialogText: {},
  dialogContentChars: { marginTop: 6, letterSpacing: 0.1 },
  dialogContentKeyChars: { color: KEYWORD, borderBottomWidth: 1, borderBottomColor: KEYWORD },
  keywords: { color: KEYWORD, paddingRight: 3 },
  keywordsNo: { color: 'gray' },
  robotFontColor: { color: '#ACACAC' },
  srcSentenceColor: { color: TEXT },

  btnPlay: { ...pill, paddingVertical: 5, backgroundColor: GREEN },
  btnPlayText: { color: '#fff', fontWeight: 'bold' },
  btnTopic: { ...pill, borderWidth: 1, borderColor: GREEN },
  reRecording: { marginLeft: 10, fontSize: 14, color: GREEN },
  singleRerecordBtn: {
    height: 30,
    paddingHorizontal: 15,
    paddingVertical: 5,
    borderRadius: 8,
    backgroundColor: '#fff',
  },
  singleRerecordText: { fontSize: 16, color: '#57aa1b' },

  actionBtn: { ...action, backgroundColor: BLUE },
  actionBtnDisabled: { ...action, backgroundColor: '#e3e3e3' },
  actionBtnPlay: { ...action, backgroundColor: '#fff', borderWidth: 1, borderColor: BLUE },
  btnText: { color: '#fff' },
  btnTextPlay: { color: BLUE },
});
