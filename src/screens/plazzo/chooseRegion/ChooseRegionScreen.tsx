import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import { LoadFailure } from '#/components/base/LoadFailure';
import type { PropsOf } from '#/components/base/screenProps';
import { SearchBand } from '#/components/form/SearchBox';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { NavigationService } from '#/navigation/NavigationService';
import { RoomPage } from '../common/RoomPage';
import { RoomPageScreen } from '../common/RoomPageScreen';
import { type CountryEntry, type CountrySection, searchCountries } from '../createRoom/countries';
import { createRoom } from '../createRoom/reducer';
import { AlphabetIndexBar } from './AlphabetIndexBar';
import { CountrySectionList, type CountrySectionListHandle } from './CountrySectionList';

const chooseRegion = { ...createRoom, routeName: NamespaceRegistry.screens.plazzo.chooseRegion };
const { loadScreenView, loadCountryList, sendSmsCode } = createRoom.steps;

/** While somebody types, the list is searched once in this time. */
const SEARCH_PAUSE = 500;

type State = { search: string; found?: CountrySection[] };

/** All countries, for the phone number with which a room is made. */
class ChooseRegionScreenView extends RoomPageScreen<PropsOf<typeof chooseRegion>, State> {
  override state: State = { search: '' };
  private list = createRef<CountrySectionListHandle>();
  private pause: ReturnType<typeof setTimeout> | undefined;

  /** The form below shares the slice, and tells itself why a code wasn't sent. */
  override get actionHandlers() {
    return {
      ...on(loadScreenView, {
        done: () => this.props.loadCountryListAsync(),
        error: ({ error }) => this.displayError(error),
      }),
      ...on(sendSmsCode, {}),
    };
  }

  override componentWillUnmount() {
    clearTimeout(this.pause);
    super.componentWillUnmount();
  }

  private changeSearch = (search: string) => {
    this.setState({ search });
    this.pause ??= setTimeout(this.find, SEARCH_PAUSE);
  };

  private find = () => {
    clearTimeout(this.pause);
    this.pause = undefined;
    const { search } = this.state;
    this.setState({ found: search ? searchCountries(this.props.localState.countryList, search) : undefined });
  };

  private choose = ({ countryCode, isoCode }: CountryEntry) => {
    this.props.setCurrentCountry({ country: { countryCode, isoCode } });
    NavigationService.goBack();
  };

  override renderScreen() {
    const { t, localState } = this.props;
    return (
      <RoomPage title={t('chooseCountry')}>
        <SearchBand
          placeholder={t('search')}
          maxLength={100}
          isSearching={false}
          onChangeText={this.changeSearch}
          onSearch={this.find}
          onClear={() => this.setState({ found: undefined })}
        />
        {localState.countryList.length > 0 ? (
          <View style={styles.list}>
            <CountrySectionList
              ref={this.list}
              data={this.state.found ?? localState.countryList}
              onSelect={this.choose}
            />
            <AlphabetIndexBar onLetter={(letter) => this.list.current?.scrollToSection(letter)} />
          </View>
        ) : (
          this.renderEmpty()
        )}
      </RoomPage>
    );
  }

  private renderEmpty() {
    const error =
      this.getExecutedAction(loadScreenView)?.error ?? this.getExecutedAction(loadCountryList)?.error;
    return error ? <LoadFailure error={error} onReload={() => this.load()} /> : <LoadingIndicator />;
  }
}

const styles = StyleSheet.create({
  list: { flex: 1 },
});

export const ChooseRegionScreen = connectScreen(ChooseRegionScreenView, chooseRegion);
