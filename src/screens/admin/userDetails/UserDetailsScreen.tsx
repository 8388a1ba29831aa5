import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppStyles } from '#/common/theme';
import { convertToAbsoluteUrl } from '#/common/utils/urls';
import type { ActionHandlers } from '#/components/base/BaseReducerScreen';
import { BaseRoutedScreen } from '#/components/base/BaseRoutedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { ScreenProps } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { Avatar, type UserIcon } from '#/components/ui/Avatar';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { Text } from '#/components/ui/Text';
import { toastHost } from '#/components/ui/ToastHost';
import { NavigationActionKind, NavigationService } from '#/navigation/NavigationService';
import { enterApp } from '../../account/common/enterApp';
import { FooterButton } from '../FooterButton';
import * as module from './reducer';

const { loadScreenView, switchMember } = module.UserDetailsActionTypes;

type Params = { id: string; name: string; email: string; phone: string; icon: UserIcon };
type Props = ScreenProps<typeof module.INITIAL_STATE, typeof module.Actions>;

/** What an administrator sees of a user, with the way into the app as that user. */
class UserDetailsScreenView extends BaseRoutedScreen<Props> {
  private user = NavigationService.getNavParams<Params>(this.props);

  override get routeName() {
    return NamespaceRegistry.screens.admin.userDetails;
  }

  override get reducer() {
    return module.reducer;
  }

  override get loadScreenActionTypes() {
    return [];
  }

  override get actionHandlers(): ActionHandlers<Props> {
    return { [switchMember.ASYNC]: { done: enterApp, error: ({ error }) => this.displayError(error) } };
  }

  override componentDidMount() {
    super.componentDidMount();
    this.props.loadScreenViewAsync();
  }

  private signIn = () => {
    // A failure of the attempt before would go along into the app.
    toastHost.hide();
    this.props.switchMemberAsync(this.user.id ?? '');
  };

  private renderDetails() {
    const { t } = this.props;
    const { name, email, phone, icon } = this.user;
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
          busy={this.isActionExecuting(switchMember.ASYNC)}
          onPress={this.signIn}
        />
      </>
    );
  }

  override renderScreen() {
    return (
      <Page>
        <AppHeader
          title={this.props.t('memberDetails')}
          onBack={() => NavigationService.navigateByAction(this, NavigationActionKind.BACK)}
        />
        {this.isActionDone(loadScreenView.ASYNC) ? this.renderDetails() : <LoadingIndicator />}
      </Page>
    );
  }
}

const Detail = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.row}>
    <Text style={styles.label}>{label}</Text>
    {typeof children === 'string' ? (
      <Text selectable style={styles.value}>
        {children}
      </Text>
    ) : (
      children
    )}
  </View>
);

export const UserDetailsScreen = connectScreen(UserDetailsScreenView, module);

const styles = StyleSheet.create({
  content: { flex: 1, paddingTop: 12 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: AppColors.border,
    backgroundColor: AppColors.listItemBackground,
  },
  label: { width: 80, color: AppColors.textSecondary, fontSize: 15, lineHeight: 21 },
  value: { flex: 1, color: AppColors.textPrimary, fontSize: 16, lineHeight: 22 },
});
