import { useEffect, useState } from 'react';

/** Whether something has gone on for so many milliseconds: what is over sooner isn't shown, so that nothing flickers. */
export function useIsLong(duration: number, goesOn = true) {
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    if (!goesOn) return;
    const timer = setTimeout(setLong, duration, true);
    return () => {
      clearTimeout(timer);
      setLong(false);
    };
  }, [duration, goesOn]);
  return isLong;
}
