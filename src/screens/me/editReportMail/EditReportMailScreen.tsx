import { StyleSheet } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes, TextLooks } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { Form, SubmitButton } from '#/components/form/Form';
import { FormPage } from '#/components/form/FormPage';
import { TextInput } from '#/components/ui/TextInput';
import { system } from '#/platform/system';
import { leaveFor } from '../common/leaveFor';
import { editReportMail } from './reducer';

const { saveReportMail } = editReportMail.steps;

const leave = () => leaveFor(NamespaceRegistry.screens.me.studyPlanList);

/** All addresses that get the student's reports, one a line. They are saved as they stand. */
class EditReportMailScreenView extends BaseAuthorizedScreen<
  PropsOf<typeof editReportMail>,
  { emails: string }
> {
  override state = {
    emails: (this.params.reportMails ?? []).map(({ email }) => email && `${email}\n`).join(''),
  };

  override get actionHandlers() {
    return on(saveReportMail, {
      done: leave,
      error: ({ error }) => this.displayAsyncActionError(error, 'saveReportMailFailure'),
    });
  }

  private _handleSave = () => {
    const { userId, saveReportMailAsync } = this.props;
    saveReportMailAsync({ userId: userId ?? '', email: this.state.emails });
  };

  override renderScreen() {
    const { t } = this.props;
    return (
      <FormPage title={t('updateMail')} onBack={leave}>
        <Form
          t={t}
          values={this.state}
          isSending={this.isActionExecuting(saveReportMail)}
          onSubmit={this._handleSave}
        >
          <TextInput
            multiline
            autoFocus
            autoCapitalize="none"
            autoCorrect={false}
            // On Android, many keyboards for addresses begin no new line.
            keyboardType={system.os === 'android' ? 'default' : 'email-address'}
            placeholder={t('pleaseInputEmail')}
            placeholderTextColor={AppColors.placeholder}
            accessibilityLabel={t('pleaseInputEmail')}
            value={this.state.emails}
            onChangeText={(emails) => this.setState({ emails })}
            style={styles.emails}
          />
          <SubmitButton title={t('updateReportMail')} style={styles.save} />
        </Form>
      </FormPage>
    );
  }
}

export const EditReportMailScreen = connectScreen(EditReportMailScreenView, editReportMail);

const styles = StyleSheet.create({
  emails: {
    // An iPhone's browser enlarges the page at a field with smaller letters.
    ...TextLooks.body,
    minHeight: 180,
    padding: AppSizes.edge,
    borderWidth: 1,
    borderColor: AppColors.border,
    borderRadius: AppSizes.corner,
    textAlignVertical: 'top',
    backgroundColor: AppColors.cardBackground,
  },
  save: { backgroundColor: AppColors.ground.success },
});
