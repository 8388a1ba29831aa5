import { render } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import { SafeAreaProvider } from '#/platform/safeArea';
import { i18n } from '#/translations';
import { AboutScreen } from './AboutScreen';

const { PRODUCTION_SERVICES, APP_SERVICE_BASE } = AppConfig;
afterEach(() => void Object.assign(AppConfig, { PRODUCTION_SERVICES, APP_SERVICE_BASE }));

test.each([
  ['https://b.test', 'en', 'Kelo'],
  ['https://b.test/', 'en', 'Kelo Testing'],
  ['https://c.test', 'zh', 'Kelo测试版'],
])('with the service %s, in %s, the app is called %s', async (service, language, name) => {
  await i18n.changeLanguage(language);
  Object.assign(AppConfig, {
    PRODUCTION_SERVICES: ['https://a.test', 'https://b.test'],
    APP_SERVICE_BASE: service,
  });
  const { queryByText } = render(<AboutScreen />, { wrapper: SafeAreaProvider });
  expect(queryByText(name)).not.toBeNull();
});
