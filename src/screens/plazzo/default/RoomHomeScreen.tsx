import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { CALL_UP_APP_TYPE } from '#/common/Constants';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { plainDigits } from '#/common/utils/digits';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { SearchBand } from '#/components/form/SearchBox';
import { AppHeader } from '#/components/ui/AppHeader';
import { Page } from '#/components/ui/Page';
import { Pager } from '#/components/ui/Pager';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { NavigationService } from '#/navigation/NavigationService';
import { RoomService } from '#/services/rooms/RoomService';
import type { RoomInfo } from '#/services/rooms/types';
import { JoinRoomView } from '../common/JoinRoomView';
import { RoomListView } from './RoomListView';
import { roomHome } from './reducer';

const { plazzo } = NamespaceRegistry.screens;
const { getAllRoomList, getPKRoomList, getTalkRoomList, getFollowRoomList, getSearchRoomList } =
  roomHome.steps;

/** While somebody types, one search goes out in this time. */
const SEARCH_PAUSE = 500;

type Props = PropsOf<typeof roomHome>;
type State = { roomid: string; tab: number };

/** The way to the live rooms: all of them in four lists, one's own, and any that is found by its number. */
class RoomHomeScreenView extends BaseAuthorizedScreen<Props, State> {
  override state: State = { roomid: '', tab: 0 };
  private joiner = createRef<JoinRoomView>();
  private search: ReturnType<typeof setTimeout> | undefined;
  private stopListening = () => {};
  /** The number of the room that was entered last. */
  private visited = '';

  /** Its own part of the page stands, whatever fails. */
  override get loadScreenActionTypes() {
    return [];
  }

  override get callUpHandlers() {
    return {
      [CALL_UP_APP_TYPE.PLAZZO]: ({ roomno }: Record<string, unknown>) => {
        this.visited = String(roomno);
        this.joiner.current?.joinRoomByNo(this.visited);
        // Done: the same link may come again later, and then it means a new visit.
        this.props.navigation.setParams({ roomno: undefined, callUpParam: undefined, navParams: {} });
      },
    };
  }

  override load() {
    this.props.loadScreenViewAsync();
  }

  override componentDidMount() {
    super.componentDidMount();
    this.stopListening = RoomService.events.on('reloadRooms', () => {
      for (const { load } of this.tabs.slice(0, 3)) load({ pageIndex: 1 });
    });
    this.componentHandleCallUp(this.props, this.props, true);
  }

  override componentDidUpdate(previous: Props) {
    super.componentDidUpdate(previous);
    const { navigation, renewRoomAsync } = this.props;
    const isBack = navigation.isShown && !previous.navigation.isShown;
    // Who is there has changed with the visit.
    if (isBack && this.visited) renewRoomAsync({ roomNo: this.visited });
  }

  override componentWillUnmount() {
    this.stopListening();
    clearTimeout(this.search);
    super.componentWillUnmount();
  }

  private get tabs() {
    const { t, localState: state } = this.props;
    return [
      {
        title: t('all'),
        step: getAllRoomList,
        load: this.props.getAllRoomListAsync,
        data: state.allRoomList,
        page: state.allRoomListPage,
        allLoaded: state.allRoomListDone,
      },
      {
        title: t('pk'),
        step: getPKRoomList,
        load: this.props.getPKRoomListAsync,
        data: state.pkRoomList,
        page: state.pkRoomListPage,
        allLoaded: state.pkRoomListDone,
      },
      {
        title: t('talk'),
        step: getTalkRoomList,
        load: this.props.getTalkRoomListAsync,
        data: state.talkRoomList,
        page: state.talkRoomListPage,
        allLoaded: state.talkRoomListDone,
      },
      {
        title: t('follow'),
        step: getFollowRoomList,
        load: this.props.getFollowRoomListAsync,
        data: state.followRoomList,
        page: state.followRoomListPage,
        allLoaded: state.followRoomListDone,
      },
    ];
  }

  private reloadTab = () => {
    const { step, load } = this.tabs[this.state.tab] ?? {};
    if (step && !this.isActionExecuting(step)) load?.({ pageIndex: 1 });
  };

  private changeRoomId = (roomid: string) => {
    this.setState({ roomid });
    this.search ??= setTimeout(() => this.searchRoom(this.state.roomid), SEARCH_PAUSE);
  };

  private searchRoom = (text: string) => {
    clearTimeout(this.search);
    this.search = undefined;
    const roomNo = plainDigits(text.trim());
    if (roomNo) this.props.getSearchRoomListAsync({ roomNo });
  };

  private follow = ({ roomId, roomNo, isFollowed }: RoomInfo) => {
    const { followRoomAsync, unfollowRoomAsync } = this.props;
    (isFollowed ? unfollowRoomAsync : followRoomAsync)({ roomId, roomNo });
  };

  private join = (room: RoomInfo) => {
    this.visited = String(room.roomNo);
    void this.joiner.current?.joinRoom(room);
  };

  override renderScreen() {
    const { t, localState } = this.props;
    const actions = { onFollow: this.follow, onJoinRoom: this.join };
    const { tabs } = this;
    const sought = plainDigits(this.state.roomid.trim());
    const isSearching = this.isActionExecuting(getSearchRoomList);
    const isAsked = localState.soughtRoomNo === sought;
    const failure = isAsked && !isSearching ? this.getExecutedAction(getSearchRoomList)?.error : null;
    return (
      <Page>
        <AppHeader
          title={t('plazzo')}
          backgroundColor={AppColors.accent}
          bottomColor="transparent"
          androidStatusBarColor={AppColors.accent}
          onBack={NavigationService.goBack}
          right={
            <Touchable
              hitSlop={7}
              style={styles.create}
              onPress={() => NavigationService.navigateToPage(this, plazzo.createRoom)}
            >
              <Text look="note" style={styles.createText}>
                {t('createRoom')}
              </Text>
            </Touchable>
          }
        />
        <SearchBand
          placeholder={t('inputRoomID')}
          maxLength={32}
          isSearching={isSearching}
          onChangeText={this.changeRoomId}
          onSearch={this.searchRoom}
          onClear={this.props.closeSearch}
        />
        <View style={styles.lists}>
          <Pager
            titles={tabs.map(({ title }) => title)}
            near={tabs.length}
            page={this.state.tab}
            onPage={(tab) => this.setState({ tab })}
            onAgain={this.reloadTab}
          >
            {tabs.map(({ title, step, load, ...list }) => (
              <RoomListView
                key={title}
                {...list}
                {...actions}
                loading={this.isActionExecuting(step)}
                error={this.getExecutedAction(step)?.error}
                onLoadPage={(pageIndex) => load({ pageIndex })}
              />
            ))}
          </Pager>
          {sought !== '' && (
            <View style={styles.found}>
              <RoomListView
                {...actions}
                data={failure ? [] : localState.searchRoomList}
                page={1}
                allLoaded={!failure}
                // Until the answer is there nobody knows that there is nothing.
                loading={isSearching || !isAsked}
                error={failure}
                onLoadPage={failure ? () => this.searchRoom(sought) : undefined}
              />
            </View>
          )}
        </View>
        <JoinRoomView ref={this.joiner} barStyle="dark-content" barColor={AppColors.accent} />
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  create: {
    height: 30,
    marginRight: 11,
    paddingHorizontal: AppSizes.paddingSml,
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: AppColors.textPrimary,
    borderRadius: 15,
  },
  createText: { color: AppColors.textPrimary },
  lists: { flex: 1 },
  found: { ...StyleSheet.absoluteFill, zIndex: 2, backgroundColor: AppColors.background },
});

export const RoomHomeScreen = connectScreen(RoomHomeScreenView, roomHome);
