import { useEffect, useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

import { Text } from '#/components/ui/Text';

const GLANCE = 50;

type Props = {
  content: string;
  /** For the whole text, in milliseconds. */
  duration: number;
  /** What of it had gone by before. */
  elapsed?: number;
  highlightColor: string;
  style?: StyleProp<TextStyle>;
};

/** A text that turns colour in the time in which it is spoken. It goes by the clock: hidden windows seldom wake a timer. */
export function HighlightText({ content, duration, elapsed = 0, highlightColor, style }: Props) {
  const [time, setTime] = useState(elapsed);
  useEffect(() => {
    const begin = Date.now() - elapsed;
    const timer = setInterval(() => {
      const now = Math.min(duration, Date.now() - begin);
      setTime(now);
      if (now === duration) clearInterval(timer);
    }, GLANCE);
    return () => clearInterval(timer);
  }, [duration, elapsed]);
  const count = Math.floor((content.length * time) / duration);
  return (
    <Text look="body" style={style}>
      <Text style={{ color: highlightColor }}>{content.slice(0, count)}</Text>
      {content.slice(count)}
    </Text>
  );
}
