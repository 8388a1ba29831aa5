import { AppColors, StyleHelper } from '#/common/theme';
import { SearchBox } from '#/components/form/SearchBox';
import { AppHeader } from '#/components/ui/AppHeader';
import { HeaderButton } from '#/components/ui/Header';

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
    <SearchBox
      placeholder={placeholder}
      isSearching={isSearching}
      onSearch={onSearch}
      autoFocus
      keyboardType="email-address"
    />
    <HeaderButton title={cancel} color={AppColors.textWhite} onPress={onCancel} />
  </AppHeader>
);
