import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { type Country, RoomApi } from '#/services/rooms/RoomApi';
import { defineScreen } from '#/store/defineScreen';
import { i18n } from '#/translations';
import { type CountrySection, groupCountries } from './countries';

const CHINA: Country = { countryCode: 'CHN', isoCode: '86' };

/** The slice of two screens: in the second one the country is chosen. */
export const createRoom = defineScreen(
  NamespaceRegistry.screens.plazzo.createRoom,
  { countryList: [] as CountrySection[], currentCountry: CHINA, countDownStarted: false },
  {
    steps: {
      loadScreenView: { call: RoomApi.loadScreenView },
      loadCountryList: {
        call: RoomApi.loadCountryList,
        success: (_, countries) => ({ countryList: groupCountries(countries, i18n.language) }),
      },
      sendSmsCode: { call: RoomApi.sendSmsCode, success: () => ({ countDownStarted: true }) },
      createRoom: { call: RoomApi.createRoom },
    },
    changes: {
      setCurrentCountry: (_, { country }: { country: Country }) => ({ currentCountry: country }),
      closeCountDown: () => ({ countDownStarted: false }),
    },
  },
);
