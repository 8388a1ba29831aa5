import { type Ref, useImperativeHandle, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { FlatList } from '#/components/ui/FlatList';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import type { CountryEntry, CountrySection } from '../createRoom/countries';

const ROW = AppSizes.touch;
const HEADING = 32;

/** A heading or a country. The heights are fixed, so that any place can be reached at once. */
type Place = { item: string | CountryEntry; length: number; offset: number };

const placesOf = (sections: CountrySection[]) => {
  let offset = 0;
  return sections
    .flatMap(({ title, data }) => [title, ...data])
    .map((item): Place => {
      const length = typeof item === 'string' ? HEADING : ROW;
      offset += length;
      return { item, length, offset: offset - length };
    });
};

export type CountrySectionListHandle = { scrollToSection: (title: string) => void };

type Props = {
  ref?: Ref<CountrySectionListHandle>;
  data: CountrySection[];
  onSelect: (country: CountryEntry) => void;
};

/** Countries under their letters, each with what one dials for it. */
export function CountrySectionList({ ref, data, onSelect }: Props) {
  const list = useRef<FlatList<Place>>(null);
  const places = useMemo(() => placesOf(data), [data]);
  useImperativeHandle(
    ref,
    () => ({
      scrollToSection(title) {
        const index = places.findIndex(({ item }) => item === title);
        if (index >= 0) list.current?.scrollToIndex({ index, animated: false });
      },
    }),
    [places],
  );

  const renderItem = ({ item: { item } }: { item: Place }) =>
    typeof item === 'string' ? (
      <View style={styles.heading}>
        <Text look="note" accessibilityRole="header">
          {item}
        </Text>
      </View>
    ) : (
      <Touchable style={styles.row} onPress={() => onSelect(item)}>
        <Text look="body" numberOfLines={1} style={styles.name}>
          {item.countryName}
        </Text>
        <Text look="note">{`+${item.isoCode}`}</Text>
      </Touchable>
    );

  return (
    <FlatList
      ref={list}
      data={places}
      keyExtractor={({ item }) => (typeof item === 'string' ? item : item.countryCode)}
      renderItem={renderItem}
      getItemLayout={(_, index) => ({ length: ROW, offset: 0, ...places[index], index })}
      stickyHeaderIndices={places.flatMap(({ item }, index) => (typeof item === 'string' ? index : []))}
      initialNumToRender={20}
      keyboardDismissMode="on-drag"
      contentContainerStyle={styles.list}
    />
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: 40 },
  heading: {
    height: HEADING,
    justifyContent: 'center',
    paddingHorizontal: AppSizes.edge,
    backgroundColor: AppColors.background,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.paddingSml,
    height: ROW,
    paddingLeft: AppSizes.edge,
    // Clear of the letters that lie over the right edge.
    paddingRight: 45,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: AppColors.border,
    backgroundColor: AppColors.cardBackground,
  },
  name: { flex: 1 },
});
