import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { MorningPicture } from '#/images/MorningPicture';
import { Icon } from '#/platform/icons';
import { t } from '#/translations';
import { AppHeader } from './AppHeader';
import { HeaderBody, HeaderLeft, HeaderRight, HeaderTitle } from './Header';
import { Page } from './Page';
import { ScrollView } from './ScrollView';
import { Touchable } from './Touchable';

const skies = { blue: '#3CA1F5', amber: AppColors.accent };
/** The title and the disc of the cross: white is too pale on either sky. */
const SIGN = '#0b2740';

type Props = {
  title?: string;
  sky?: keyof typeof skies;
  onClose: () => void;
  /** On the white card that reaches up into the sky. */
  children: ReactNode;
};

/** What a piece of work ends with: a card under a morning sky. */
export const ReportPage = ({ title, sky = 'blue', onClose, children }: Props) => (
  <Page>
    <AppHeader
      noShadow
      bottomColor={skies[sky]}
      androidStatusBarColor={skies[sky]}
      backgroundColor={skies[sky]}
    >
      <HeaderLeft>
        <Touchable
          style={styles.close}
          accessibilityLabel={t('components.base.loadScreenErrorHandler:back')}
          onPress={onClose}
        >
          <View style={styles.disc}>
            <Icon name="close" size={22} color={AppColors.textWhite} />
          </View>
        </Touchable>
      </HeaderLeft>
      <HeaderBody>{title && <HeaderTitle color={SIGN}>{title}</HeaderTitle>}</HeaderBody>
      <HeaderRight />
    </AppHeader>
    <View style={styles.page}>
      <View style={[styles.hills, { backgroundColor: skies[sky] }]}>
        <MorningPicture sky={sky} height={HILLS} />
      </View>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.card}>{children}</View>
      </ScrollView>
    </View>
  </Page>
);

/** How far the sky reaches below the header, and the card up into it. */
const HILLS = 125;
const OVERLAP = 70;

const styles = StyleSheet.create({
  close: {
    width: AppSizes.touch,
    height: AppSizes.touch,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disc: {
    width: 30,
    height: 30,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: SIGN,
  },
  page: { flex: 1 },
  hills: { position: 'absolute', top: 0, left: 0, right: 0 },
  content: { paddingTop: HILLS - OVERLAP, paddingHorizontal: AppSizes.edge, paddingBottom: AppSizes.padding },
  card: {
    gap: AppSizes.padding,
    padding: AppSizes.padding,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
});
