import type { OnFailure, OnSuccess } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { pinyin } from '#/platform/pinyin';
import { formalizeError } from '#/services/apiClient/answers';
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
        /** Over when their Chinese names can be sorted, too. */
        call: (_: undefined, onSuccess: OnSuccess<Country[]>, onFailure: OnFailure) => {
          const fail = () => onFailure(formalizeError(null, 'CONNECTION_ERROR'));
          const sort = (countries: Country[]) => void pinyin.ready().then(() => onSuccess(countries), fail);
          RoomApi.loadCountryList(undefined, sort, onFailure);
        },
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
