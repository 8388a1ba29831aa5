// What the app is compared with: the toolkit, and one button whose text changes with each tap.
import { registerRootComponent } from 'expo';
import { createElement, useState } from 'react';
import { Text } from 'react-native';

registerRootComponent(() => {
  const [count, setCount] = useState(0);
  return createElement(Text, { role: 'button', onPress: () => setCount(count + 1) }, `Blank ${count}`);
});
