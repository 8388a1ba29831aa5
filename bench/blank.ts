// What every other start is compared with: the toolkit, and one text.
import { registerRootComponent } from 'expo';
import { createElement } from 'react';
import { Text } from 'react-native';

registerRootComponent(() => createElement(Text, { role: 'button' }, 'Blank'));
