import type { Component, ComponentType, Ref } from 'react';
import { type WithTranslation, withTranslation } from 'react-i18next';

/** Binds a class to its table of texts. A `ref` reaches the class itself; the library's own types know none. */
export const translated = <P extends WithTranslation, C extends Component<P>>(
  namespace: string,
  View: new (props: P) => C,
) =>
  withTranslation(namespace, { withRef: true })(View as never) as unknown as ComponentType<
    Omit<P, keyof WithTranslation> & { ref?: Ref<C> }
  >;
