import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { isDeepEqual } from '#/common/utils/values';
import { NameText } from '#/components/ui/NameText';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { colors } from '../colors';
import { GroupAvatar } from '../common/GroupAvatar';
import { HtmlMessageText } from '../common/HtmlMessageText';
import type { ConversationItem } from './ConversationListApi';

type Props = {
  item: ConversationItem;
  /** What it is called in the user's language. */
  subject: string;
  last: boolean;
  onPress: (item: ConversationItem) => void;
  onLongPress: (item: ConversationItem) => void;
};

/** Who talks, what was said last and when, and how much of it is new. It rests when a load brings it as it was. */
export const ConversationRow = memo(function ConversationRow({ item, subject, last, ...does }: Props) {
  const { avatars, lastestMessage, updatedDate, unViewed, unviewedMessageCount: count } = item;
  const isNew = unViewed && count > 0;
  return (
    <Touchable
      style={styles.row}
      onPress={() => does.onPress(item)}
      onLongPress={() => does.onLongPress(item)}
    >
      <View>
        <GroupAvatar images={avatars} />
        {isNew && (
          <View style={styles.badge}>
            {count > 1 && (
              <Text look="caption" style={styles.count}>
                {count}
              </Text>
            )}
          </View>
        )}
      </View>
      <View style={[styles.body, !last && styles.line]}>
        <View style={styles.first}>
          <NameText look={isNew ? 'strong' : 'body'} style={styles.subject}>
            {subject}
          </NameText>
          <Text look="caption" allowFontScaling>
            {updatedDate}
          </Text>
        </View>
        <HtmlMessageText currentMessage={{ text: `<div>${lastestMessage ?? ''}</div>` }} position="list" />
      </View>
    </Touchable>
  );
}, isDeepEqual);

const BADGE = 18;
const RIM = 1.5;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.edge,
    paddingLeft: AppSizes.edge,
    backgroundColor: AppColors.listItemBackground,
  },
  body: {
    flex: 1,
    justifyContent: 'center',
    gap: 2,
    minHeight: 72,
    paddingVertical: AppSizes.paddingSml,
    paddingRight: AppSizes.edge,
  },
  line: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: AppColors.border },
  first: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: AppSizes.paddingSml },
  // Large letters leave too little of it beside the time, which then has a line of its own. Phones see that by the
  // `minWidth` only: a `flexBasis` in percent is 0 to them here.
  subject: { flex: 1, minWidth: '50%' },
  badge: {
    position: 'absolute',
    top: -6 - RIM,
    right: -6 - RIM,
    minWidth: BADGE + 2 * RIM,
    height: BADGE + 2 * RIM,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 3,
    borderWidth: RIM,
    borderRadius: BADGE,
    borderColor: AppColors.cardBackground,
    backgroundColor: colors.unread,
  },
  count: { color: AppColors.textWhite, fontWeight: '600' },
});
