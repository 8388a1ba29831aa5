import { useEffect, useState } from 'react';

/** Something that goes by itself after so many milliseconds, such as a message, and what shows it or takes it away. */
export function useFleeting<T>(duration: number) {
  // In a list, so that the same again stays for its whole time.
  const [shown, setShown] = useState<[] | [T]>([]);
  useEffect(() => {
    if (shown.length === 0) return;
    const timer = setTimeout(setShown, duration, []);
    return () => clearTimeout(timer);
  }, [shown, duration]);
  return [shown[0], (value?: T) => setShown(value === undefined ? [] : [value])] as const;
}
