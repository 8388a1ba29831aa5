import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { AppColors, StyleHelper } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { HeaderButton } from '#/components/ui/Header';
import { TextInput } from '#/components/ui/TextInput';
import { Icon } from '#/platform/icons';
import { formInput } from '../../account/common/FormField';

type Props = {
  placeholder: string;
  cancel: string;
  isSearching: boolean;
  onSearch: (text: string) => void;
  onCancel: () => void;
};

/** A header in the brand's colour with a search box in it. */
export const SearchHeader = ({ placeholder, cancel, isSearching, onSearch, onCancel }: Props) => (
  <AppHeader {...StyleHelper.userHeaderStyle} withSearchBar>
    <View style={styles.box}>
      <View style={styles.sign}>
        {isSearching ? (
          <ActivityIndicator size="small" color={AppColors.accent} />
        ) : (
          <Icon name="search" size={19} color="#8a98a8" />
        )}
      </View>
      <TextInput
        {...formInput}
        placeholder={placeholder}
        accessibilityLabel={placeholder}
        autoFocus
        keyboardType="email-address"
        returnKeyType="search"
        onSubmitEditing={({ nativeEvent }) => onSearch(nativeEvent.text)}
      />
    </View>
    <HeaderButton title={cancel} color={AppColors.textWhite} onPress={onCancel} />
  </AppHeader>
);

const styles = StyleSheet.create({
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    marginLeft: 8,
    borderRadius: 10,
    backgroundColor: AppColors.cardBackground,
  },
  sign: { width: 40, alignItems: 'center' },
});
