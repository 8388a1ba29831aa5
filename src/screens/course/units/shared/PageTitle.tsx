import { StyleSheet, View } from 'react-native';

import { AppSizes } from '#/common/theme';
import { localizeString, type TextsByLanguage } from '#/common/utils/language';
import { Title } from './Title';

/** Names a page of several questions. It stays above what scrolls. */
export const PageTitle = ({ of: texts }: { of?: TextsByLanguage | null }) =>
  texts ? (
    <View style={styles.title}>
      <Title>{localizeString(texts)}</Title>
    </View>
  ) : null;

const styles = StyleSheet.create({
  title: { marginTop: AppSizes.edge, marginHorizontal: AppSizes.edge },
});
