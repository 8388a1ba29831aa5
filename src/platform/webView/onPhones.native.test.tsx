import { render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { leaveApp, returnToApp } from '../../../test/appLife';
import { takePagesAway } from '../../../test/phone/webView';
import { WebView } from './index.native';

vi.mock('react-native-webview', () => import('../../../test/phone/webView'));

const frame = () => screen.queryByTitle<HTMLIFrameElement>(/^\s*$/);

test('a page that the system has taken away is opened anew once the app is in front', () => {
  render(<WebView source={{ html: '<p>你好</p>' }} />);
  const first = frame();
  leaveApp();
  takePagesAway();
  expect(frame()).toBeNull();
  returnToApp();
  const second = frame();
  expect(second?.srcdoc).toContain('你好');
  expect(second).not.toBe(first);
  takePagesAway();
  expect(frame()).toBeTruthy();
});
