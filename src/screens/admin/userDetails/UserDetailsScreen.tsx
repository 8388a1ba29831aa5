import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { AppColors, AppSizes, AppStyles } from '#/common/theme';
import { convertToAbsoluteUrl } from '#/common/utils/urls';
import { BaseRoutedScreen } from '#/components/base/BaseRoutedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { Avatar } from '#/components/ui/Avatar';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { Text } from '#/components/ui/Text';
import { NavigationService } from '#/navigation/NavigationService';
import { FooterButton } from '../FooterButton';
import { userDetails } from './reducer';

const { loadScreenView, switchMember } = userDetails.steps;

/** What an administrator sees of a user, with the way into the app as that user. */
class UserDetailsScreenView extends BaseRoutedScreen<PropsOf<typeof userDetails>> {
  override get loadScreenActionTypes() {
    return [];
  }

  override load() {
    this.props.loadScreenViewAsync();
  }

  private renderDetails() {
    const { t } = this.props;
    const { name, email, phone, icon } = this.params;
    return (
      <>
        <ScrollView style={styles.content}>
          <Detail label={t('icon')}>
            {icon?.isUseAvatar ? (
              <Avatar icon={icon} size={32} />
            ) : (
              <View style={AppStyles.smallAvatarBorder}>
                {icon?.photo ? (
                  <Image source={{ uri: convertToAbsoluteUrl(icon.photo) }} style={AppStyles.smallAvatar} />
                ) : null}
              </View>
            )}
          </Detail>
          <Detail label={t('userName')}>{name}</Detail>
          <Detail label={t('email')}>{email}</Detail>
          <Detail label={t('phone')}>{phone}</Detail>
        </ScrollView>
        <FooterButton
          title={t('login')}
          busy={this.isActionExecuting(switchMember)}
          onPress={() => this.props.switchMemberAsync({ id: this.params.id })}
        />
      </>
    );
  }

  override renderScreen() {
    return (
      <Page>
        <AppHeader title={this.props.t('memberDetails')} onBack={NavigationService.goBack} />
        {this.isActionDone(loadScreenView) ? this.renderDetails() : <LoadingIndicator />}
      </Page>
    );
  }
}

const Detail = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.row}>
    <Text look="note" style={styles.label}>
      {label}
    </Text>
    {typeof children === 'string' ? (
      <Text look="body" selectable style={styles.value}>
        {children}
      </Text>
    ) : (
      children
    )}
  </View>
);

export const UserDetailsScreen = connectScreen(UserDetailsScreenView, userDetails);

const styles = StyleSheet.create({
  content: { flex: 1, paddingTop: AppSizes.padding },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingVertical: 10,
    paddingHorizontal: AppSizes.edge,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: AppColors.border,
    backgroundColor: AppColors.listItemBackground,
  },
  label: { width: 80 },
  value: { flex: 1 },
});
