import { type ReactNode, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { TextInput, type TextInputProps } from '#/components/ui/TextInput';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import { t } from '#/translations';
import { formInput } from './FormField';

type Props = Omit<TextInputProps, 'placeholder' | 'style'> & {
  placeholder: string;
  isSearching: boolean;
  onSearch: (text: string) => void;
  /** On a white band above a list, not in a coloured header. */
  inBand?: boolean;
  /** Stands behind the input. */
  children?: ReactNode;
};

/** A box for what is looked for. The return key sends it. */
export const SearchBox = ({ placeholder, isSearching, onSearch, inBand, children, ...props }: Props) => (
  <View style={[styles.box, inBand && styles.inBand]}>
    <View style={styles.sign}>
      {isSearching ? (
        <ActivityIndicator size="small" color={AppColors.accent} />
      ) : (
        <Icon name="search" size={19} color={AppColors.outline} />
      )}
    </View>
    <TextInput
      {...formInput}
      placeholder={placeholder}
      accessibilityLabel={placeholder}
      returnKeyType="search"
      onSubmitEditing={({ nativeEvent }) => onSearch(nativeEvent.text)}
      {...props}
    />
    {children}
  </View>
);

type BandProps = Omit<Props, 'inBand' | 'children' | 'value' | 'onChangeText'> & {
  /** Everything that was typed is gone again. */
  onClear: () => void;
  onChangeText?: (text: string) => void;
};

/** The search above a list. A cross empties it. */
export function SearchBand({ onClear, onChangeText, ...props }: BandProps) {
  const [text, setText] = useState('');
  const change = (next: string) => {
    setText(next);
    onChangeText?.(next);
    if (next === '' && text !== '') onClear();
  };
  return (
    <View style={styles.band}>
      <SearchBox {...props} inBand value={text} onChangeText={change}>
        {text !== '' && (
          <Touchable
            accessibilityLabel={t('components.ui.commonmodal:cancel')}
            hitSlop={4}
            style={styles.cross}
            onPress={() => change('')}
          >
            <Icon name="close-circle" size={18} color={AppColors.outline} />
          </Touchable>
        )}
      </SearchBox>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    marginLeft: 10,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
  inBand: { marginLeft: 0, height: 36, borderRadius: 18, backgroundColor: AppColors.background },
  sign: { width: 40, alignItems: 'center' },
  band: {
    flexDirection: 'row',
    paddingHorizontal: AppSizes.edge,
    paddingVertical: AppSizes.paddingSml,
    backgroundColor: AppColors.cardBackground,
  },
  cross: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
});
