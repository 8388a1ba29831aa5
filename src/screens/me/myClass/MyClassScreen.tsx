import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { EmptyState } from '#/components/ui/EmptyState';
import { FlatList } from '#/components/ui/FlatList';
import { ListRow } from '#/components/ui/ListRow';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { NavigationActionKind, NavigationService } from '#/navigation/NavigationService';
import type { ClassSummary } from './MyClassApi';
import { myClass } from './reducer';

/** The classes to which the student belongs. */
class MyClassScreenView extends BaseAuthorizedScreen<PropsOf<typeof myClass>> {
  override load() {
    this.props.loadScreenViewAsync();
  }

  override renderScreen() {
    const { t, localState } = this.props;
    return (
      <Page>
        <AppHeader
          title={t('myClasses')}
          onBack={() => NavigationService.navigateByAction(this, NavigationActionKind.BACK)}
        />
        {!this.isLoaded ? (
          <LoadingIndicator />
        ) : localState.classes?.length ? (
          <FlatList
            data={localState.classes}
            keyExtractor={({ id }) => id}
            renderItem={this._renderItemView}
          />
        ) : (
          <EmptyState text={t('noClass')} />
        )}
      </Page>
    );
  }

  private _renderItemView = ({ item, index }: { item: ClassSummary; index: number }) => {
    const { name, teacherName, numOfStudents } = item;
    return (
      <ListRow
        title={name}
        last={index + 1 === this.props.localState.classes?.length}
        note={[teacherName, `${this.props.t('studentsCount')}${numOfStudents ?? ''}`]
          .filter(Boolean)
          .join(' · ')}
      />
    );
  };
}

export const MyClassScreen = connectScreen(MyClassScreenView, myClass);
