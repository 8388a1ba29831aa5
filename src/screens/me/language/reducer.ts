import type { Callbacks, OnFailure, OnSuccess } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { defineScreen } from '#/store/defineScreen';
import { chooseLanguage, i18n, readChosenLanguage } from '#/translations';
import { LanguageApi } from './LanguageApi';

export const languageScreen = defineScreen(
  NamespaceRegistry.screens.me.language,
  { language: '' },
  {
    steps: {
      loadScreenView: {
        call: (_: undefined, ...ends: Callbacks<string | undefined>) =>
          void readChosenLanguage().then(...ends),
        success: (_, chosen) => ({ language: chosen || i18n.language }),
        failure: () => ({ language: i18n.language }),
      },
      save: {
        /** Over when the app speaks the language. */
        call: (fields: { code: string }, onSuccess: OnSuccess<unknown>, onFailure: OnFailure) => {
          const speak = (data: unknown) => void chooseLanguage(fields.code).then(() => onSuccess(data));
          LanguageApi.save(fields, speak, onFailure);
        },
        success: (_, __, { code }) => ({ language: code }),
      },
    },
    changes: { selectLang: (_, { val }: { val: string }) => ({ language: val }) },
  },
);
