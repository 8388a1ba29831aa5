import { StyleSheet, View } from 'react-native';

import { AppSizes } from '#/common/theme';
import { localizeString, type TextsByLanguage } from '#/common/utils/language';
import { Title } from './Title';

type Props = {
  of?: TextsByLanguage | null;
  /** It is the first of what scrolls, and stands where it would stand above that. */
  scrolls?: boolean;
};

/** Names a page of several questions. It stays above what scrolls. */
export const PageTitle = ({ of: texts, scrolls = false }: Props) =>
  texts ? (
    <View id={scrolls ? 'scrolling-title' : undefined} style={scrolls ? styles.scrolling : styles.title}>
      <Title>{localizeString(texts)}</Title>
    </View>
  ) : null;

const styles = StyleSheet.create({
  title: { marginTop: AppSizes.edge, marginHorizontal: AppSizes.edge },
  scrolling: { marginBottom: AppSizes.edge },
});
