import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { FlatList } from '#/components/ui/FlatList';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { focus } from '#/platform/focus';
import { locale } from '#/platform/locale';
import { phoneColumn } from '#/platform/phoneColumn';
import { texts } from './colors';
import { PYIMEManager, RADICAL } from './PYIMEManager';
import { RadicalTable } from './RadicalTable';

const radicals = RadicalTable.flatMap(({ items }) => items);

/** The radicals in lines of `count`; the last line is filled up with empty places. */
export const linesOf = (count: number): (string | undefined)[][] =>
  Array.from({ length: Math.ceil(radicals.length / count) }, (_, line) =>
    Array.from({ length: count }, (_, place) => radicals[line * count + place]),
  );

/** All radicals, to be put into the field with a tap: in rows, or in columns where there is little height. */
export function PYRadicalView({ style }: { style?: StyleProp<ViewStyle> }) {
  const height = PYIMEManager.radicalViewHeight();
  const inRows = height > 100;
  const count = Math.max(1, Math.floor((inRows ? phoneColumn.size().width : height) / RADICAL));
  return (
    <View {...focus.untouched} style={style}>
      <FlatList
        key={count}
        horizontal={!inRows}
        keyboardShouldPersistTaps="always"
        data={linesOf(count)}
        keyExtractor={(_, line) => String(line)}
        renderItem={({ item: line }) => (
          <View style={inRows ? styles.row : [styles.column, { height }]}>
            {line.map((radical, place) =>
              radical ? (
                <Touchable
                  key={radical}
                  style={styles.cell}
                  onPress={() => PYIMEManager.pickRadical(radical)}
                >
                  <Text ref={locale.inChinese} style={[texts.typed, locale.chineseFont]}>
                    {radical}
                  </Text>
                </Touchable>
              ) : (
                // biome-ignore lint/suspicious/noArrayIndexKey: an empty place is nothing else
                <View key={place} style={styles.cell} />
              ),
            )}
          </View>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: RADICAL },
  column: { width: RADICAL },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
