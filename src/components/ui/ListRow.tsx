import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Icon, type IconName } from '#/platform/icons';
import { NameText } from './NameText';
import { Text } from './Text';
import { Touchable } from './Touchable';

type Props = {
  title: ReactNode;
  /** How many lines the title may take, if not as many as a name. */
  lines?: number;
  /** A second, quieter line. */
  note?: ReactNode;
  /** At the left: a glyph by its name, or anything else, such as an avatar. */
  left?: IconName | ReactNode;
  /** At the right: a text or anything else. */
  right?: ReactNode;
  /** A row that is pressed shows an arrow at its end, unless this is false. */
  arrow?: boolean;
  onPress?: () => void;
  disabled?: boolean;
  /** Without the line that parts it from the next row. */
  last?: boolean;
  style?: StyleProp<ViewStyle>;
};

const isGlyph = (left: Props['left']): left is IconName => typeof left === 'string';

/** One row of a list or of a settings page. Its texts follow the text size of the phone. */
export function ListRow({
  title,
  lines,
  note,
  left,
  right,
  onPress,
  arrow = !!onPress,
  disabled,
  last,
  style,
}: Props) {
  const content = (
    <>
      {left ? (
        <View style={styles.left}>
          {isGlyph(left) ? <Icon name={left} size={24} color={AppColors.link} /> : left}
        </View>
      ) : null}
      <View style={[styles.body, !!note && styles.tall, !last && styles.line]}>
        <View style={styles.texts}>
          <NameText look="body" numberOfLines={lines}>
            {title}
          </NameText>
          {note ? (
            <Text look="note" allowFontScaling numberOfLines={2} style={styles.note}>
              {note}
            </Text>
          ) : null}
        </View>
        {typeof right === 'string' ? (
          <Text look="note" allowFontScaling numberOfLines={1} style={styles.right}>
            {right}
          </Text>
        ) : (
          right
        )}
        {arrow && <Icon name="chevron-forward" size={18} color={AppColors.outline} />}
      </View>
    </>
  );
  return onPress ? (
    <Touchable style={[styles.row, style]} onPress={onPress} disabled={disabled}>
      {content}
    </Touchable>
  ) : (
    <View style={[styles.row, style]}>{content}</View>
  );
}

type GroupTitleProps = {
  title?: string;
  /** Right below the header, without room above. */
  first?: boolean;
};

/** The room between two groups of rows, and perhaps a title. In a long list it is a row of its own. */
export const GroupTitle = ({ title, first }: GroupTitleProps) => (
  <View style={!first && styles.group}>
    {title ? (
      <Text look="note" style={styles.groupTitle}>
        {title}
      </Text>
    ) : null}
  </View>
);

/** Rows that belong together, with room around them and perhaps a title above. */
export const ListGroup = ({ children, ...title }: GroupTitleProps & { children: ReactNode }) => (
  <View>
    <GroupTitle {...title} />
    <View style={styles.groupRows}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', backgroundColor: AppColors.listItemBackground, paddingLeft: AppSizes.edge },
  left: { minWidth: 24, marginRight: AppSizes.edge, alignItems: 'center', justifyContent: 'center' },
  body: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.paddingSml,
    minHeight: 52,
    paddingVertical: AppSizes.paddingSml,
    paddingRight: AppSizes.edge,
  },
  tall: { minHeight: 72 },
  line: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: AppColors.border },
  texts: { flex: 1 },
  note: { marginTop: 2 },
  right: { maxWidth: '50%' },
  group: { marginTop: AppSizes.padding },
  groupTitle: { marginBottom: AppSizes.paddingXs, paddingHorizontal: AppSizes.edge },
  groupRows: { backgroundColor: AppColors.listItemBackground },
});
