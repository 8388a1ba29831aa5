import { CourseStyles } from '#/common/styles/CourseStyles';
import { AppColors, StyleHelper } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { Avatar } from '#/components/ui/Avatar';
import {
  BackButton,
  HeaderBody,
  HeaderButton,
  HeaderLeft,
  HeaderRight,
  HeaderTitle,
} from '#/components/ui/Header';
import { ScrollView } from '#/components/ui/ScrollView';
import { colors } from './colors';

const nothing = () => {};
const titles = { student: 'Li Na', lesson: 'Lesson 3' };

export const HeadersPage = () => (
  <ScrollView contentContainerStyle={{ gap: 20, paddingVertical: 20 }}>
    <AppHeader title="Language" onBack={nothing} right={<HeaderButton title="Save" onPress={nothing} />} />
    <AppHeader title="A title that is much too long for the bar it stands in" onBack={nothing} closes />
    <AppHeader title="Without a line" bottomColor="transparent" />
    <AppHeader
      title="Waiting"
      onBack={nothing}
      right={<HeaderButton title="Confirm" disabled onPress={nothing} />}
    />
    <AppHeader
      {...StyleHelper.userHeaderStyle}
      title="In the brand's colour"
      color={AppColors.textWhite}
      onBack={nothing}
    />
    <AppHeader style={CourseStyles.headerColorGroup} focusAware forceFocused={false}>
      <HeaderLeft style={{ flex: 3, gap: 10, paddingLeft: 10 }}>
        <Avatar icon={{ isUseAvatar: true, avatarBackgroundColor: colors.green, avatarName: 'L' }} />
        <HeaderTitle>{titles.student}</HeaderTitle>
      </HeaderLeft>
      <HeaderRight>
        <HeaderButton
          icon="settings-outline"
          accessibilityLabel="Settings"
          color={AppColors.textPrimary}
          onPress={nothing}
        />
      </HeaderRight>
    </AppHeader>
    <AppHeader style={CourseStyles.headerColor}>
      <HeaderLeft>
        <BackButton onPress={nothing} />
      </HeaderLeft>
      <HeaderBody style={CourseStyles.headerBody}>
        <HeaderTitle>{titles.lesson}</HeaderTitle>
      </HeaderBody>
      <HeaderRight>
        <HeaderButton
          icon="language"
          accessibilityLabel="Translation"
          color={AppColors.accent}
          onPress={nothing}
        />
        <HeaderButton icon="text" accessibilityLabel="Pinyin" onPress={nothing} />
      </HeaderRight>
    </AppHeader>
  </ScrollView>
);
