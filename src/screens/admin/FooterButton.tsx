import { StyleSheet } from 'react-native';

import { AppColors } from '#/common/theme';
import { Button } from '#/components/ui/Button';
import { Footer } from '#/components/ui/Page';

type Props = { title: string; busy?: boolean; onPress: () => void };

export const FooterButton = (props: Props) => (
  <Footer>
    <Button small {...props} style={styles.button} />
  </Footer>
);

const styles = StyleSheet.create({ button: { flex: 1, backgroundColor: AppColors.brand.warning } });
