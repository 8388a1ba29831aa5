import { StyleSheet } from 'react-native';

import { isCNCulture } from '#/common/utils/language';
import { Text } from '#/components/ui/Text';
import { colors } from '../colors';
import { dayLabel, showsTime } from '../common/times';
import type { ChatItem } from './messages';

type Props = {
  currentMessage: ChatItem;
  /** The one before it in time. */
  previousMessage?: ChatItem;
};

/** The time above a message with which a day begins, or that follows after a pause. */
export function ChatDaySeparator({ currentMessage: { createdAt }, previousMessage }: Props) {
  if (!createdAt || !showsTime(createdAt, previousMessage?.createdAt)) return null;
  return (
    <Text look="caption" style={styles.time}>
      {dayLabel(createdAt, isCNCulture() ? 'zh-cn' : 'en')}
    </Text>
  );
}

const styles = StyleSheet.create({
  time: { marginTop: 15, fontWeight: '600', textAlign: 'center', color: colors.time },
});
