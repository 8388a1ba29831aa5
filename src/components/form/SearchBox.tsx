import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { TextInput, type TextInputProps } from '#/components/ui/TextInput';
import { Icon } from '#/platform/icons';
import { formInput } from './FormField';

type Props = Omit<TextInputProps, 'placeholder'> & {
  placeholder: string;
  isSearching: boolean;
  onSearch: (text: string) => void;
};

/** A white box for what is looked for. The return key sends it. */
export const SearchBox = ({ placeholder, isSearching, onSearch, ...props }: Props) => (
  <View style={styles.box}>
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
  </View>
);

const styles = StyleSheet.create({
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    marginLeft: 10,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
  sign: { width: 40, alignItems: 'center' },
});
