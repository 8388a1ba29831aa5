import type { ImageStyle, TextStyle, ViewStyle } from 'react-native';

const GREY = '#858585';
const BOOK = '#5cb85c';

const headerPicture = {
  width: 44,
  height: 44,
  resizeMode: 'cover',
  borderWidth: 2,
  borderColor: 'rgba(0,0,0,.06)',
} satisfies ImageStyle;

/** What the course, member, conversation and homework screens share, mostly in their headers. */
export const CourseStyles = {
  headerColor: { backgroundColor: '#ffffff' },
  headerColorGroup: { backgroundColor: '#ffb007' },
  headerTitle: { color: '#000000', fontSize: 17 },
  headerBody: { flexDirection: 'row', alignItems: 'center' },
  headerBodyMgLeft: { marginLeft: 10 },
  headerBottomLine: { height: 1, backgroundColor: GREY, display: 'none' },
  headerIcon: { fontSize: 30, color: '#777' },
  headerImage: { ...headerPicture, borderRadius: 22 },
  groupImage: headerPicture,
  closeIcon: { color: '#2D2D2D' },
  closeIconSize: { fontSize: 30 },

  headerRightIconDefColor: { color: GREY },
  headerRightIconSelectedColor: { color: '#ffb400' },
  headerRightIconLetter: { fontSize: 24, marginLeft: -13 },
  headerRightIconTrans: { fontSize: 17, marginTop: 6 },
  headerRightIconPad: { paddingLeft: 10 },
  headerRightIconPinyinPad: { paddingTop: 2 },
  headerRightIconTransPad: { paddingTop: 5 },

  chooseBook: { color: BOOK },
  borderBook: { height: 1, width: 120, marginTop: 3, backgroundColor: BOOK },
  testButton: { marginTop: 40, borderRadius: 30, backgroundColor: 'rgb(100,218,73)', width: 220 },
  testText: { color: '#ffffff', fontSize: 16, textAlign: 'center' },

  alignItemsCenter: { alignItems: 'center' },
  centerAlign: { justifyContent: 'center', alignItems: 'center' },
  flex1: { flex: 1 },
  flex3: { flex: 3 },
  flexDirection: { flexDirection: 'row' },
  borBottom: { borderBottomWidth: 1, borderBottomColor: GREY },
  moreText: { fontSize: 12, color: '#999' },
  textIcon: { fontSize: 16, color: '#999' },
  marginBottom10: { marginBottom: 10 },
  marginBottom30: { marginBottom: 30 },
} satisfies Record<string, ViewStyle | TextStyle | ImageStyle>;
