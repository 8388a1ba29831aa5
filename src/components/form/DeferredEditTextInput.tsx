import { useEffect, useState } from 'react';

import { TextInput, type TextInputProps } from '#/components/ui/TextInput';
import { system } from '#/platform/system';

/** A field that takes no text in its first moment on Android, so that nothing but the student fills it. */
export function DeferredEditTextInput({ editable = true, ...props }: TextInputProps) {
  const [ready, setReady] = useState(system.os === 'ios');
  useEffect(() => {
    const timer = setTimeout(() => setReady(true), 100);
    return () => clearTimeout(timer);
  }, []);
  return <TextInput {...props} editable={ready && editable} />;
}
