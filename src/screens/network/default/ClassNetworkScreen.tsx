import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { Avatar } from '#/components/ui/Avatar';
import { ListGroup, ListRow } from '#/components/ui/ListRow';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { Switch } from '#/components/ui/Switch';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { NavigationService } from '#/navigation/NavigationService';
import { Icon } from '#/platform/icons';
import type { Student } from './ClassNetworkApi';
import { classNetwork } from './reducer';

/** A class as a group that talks. The app has no other words for it than Chinese ones, since nothing leads here. */
class ClassNetworkScreenView extends BaseAuthorizedScreen<PropsOf<typeof classNetwork>> {
  override load() {
    this.props.loadScreenViewAsync({ classId: this.params.classId });
  }

  private _handleGetMoreStudents = () => void this.props.getMoreStudents();

  override renderScreen() {
    const { students, top, enableNotify } = this.props.localState;
    const { title } = this.params;
    return (
      <Page>
        <AppHeader title={title} onBack={NavigationService.goBack} />
        {!students ? (
          <LoadingIndicator />
        ) : (
          <ScrollView contentContainerStyle={styles.content}>
            <ListGroup first>
              <ListRow title="群头像" right={<GroupPhoto students={students.slice(0, 4)} />} />
              <ListRow title="群聊名称" right={title} last />
            </ListGroup>
            <ListGroup>
              <ListRow
                title="班级成员"
                right={students.length > top ? '查看更多 ' : undefined}
                onPress={students.length > top ? this._handleGetMoreStudents : undefined}
                last
              />
              <View style={styles.students}>{students.slice(0, top).map(renderStudent)}</View>
              {students.length > top && (
                <Touchable
                  accessibilityLabel="查看更多"
                  style={styles.more}
                  onPress={this._handleGetMoreStudents}
                >
                  <Icon name="chevron-down" size={18} color={AppColors.outline} />
                </Touchable>
              )}
            </ListGroup>
            <ListGroup>
              <ListRow
                title="消息免打扰"
                right={
                  <Switch value={enableNotify} accessibilityLabel="消息免打扰" onValueChange={() => {}} />
                }
              />
              <ListRow title="查找聊天内容" arrow last />
            </ListGroup>
          </ScrollView>
        )}
      </Page>
    );
  }
}

const CELL = 20;

/** The first four in one picture. */
const GroupPhoto = ({ students }: { students: Student[] }) => (
  <View style={styles.group}>
    {students.map(({ photo }, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: they have no ids, and none moves
      <View key={place} style={styles.cell}>
        {photo ? <Avatar size={CELL} radius={0} icon={{ photo }} /> : null}
      </View>
    ))}
  </View>
);

const renderStudent = ({ englishName, photo }: Student, place: number) => (
  <View key={place} style={styles.student}>
    <Avatar size={44} icon={{ photo }} />
    <Text look="caption" numberOfLines={2} style={styles.name}>
      {englishName}
    </Text>
  </View>
);

export const ClassNetworkScreen = connectScreen(ClassNetworkScreenView, classNetwork);

const styles = StyleSheet.create({
  content: { paddingBottom: AppSizes.padding },
  group: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'flex-start',
    gap: 2,
    width: 44,
    height: 44,
    padding: 1,
    borderRadius: 4.4,
    overflow: 'hidden',
    backgroundColor: AppColors.avatar,
  },
  cell: { width: CELL, height: CELL },
  students: { flexDirection: 'row', flexWrap: 'wrap', rowGap: AppSizes.edge, paddingBottom: AppSizes.edge },
  student: { alignItems: 'center', gap: 4, width: '20%', paddingHorizontal: 4 },
  name: { textAlign: 'center' },
  more: {
    minHeight: AppSizes.touch,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: AppColors.border,
  },
});
