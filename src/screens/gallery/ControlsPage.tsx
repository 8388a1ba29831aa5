import { useState } from 'react';

import { AppColors, TextLooks } from '#/common/theme';
import { type Day, today } from '#/common/utils/days';
import { DateField } from '#/components/form/DateField';
import { SearchBand } from '#/components/form/SearchBox';
import { HomeworkRow } from '#/components/homework/HomeworkRow';
import { Avatar } from '#/components/ui/Avatar';
import { Badge } from '#/components/ui/Badge';
import { Bar } from '#/components/ui/Bar';
import { Button } from '#/components/ui/Button';
import { CheckBox } from '#/components/ui/CheckBox';
import { Figures } from '#/components/ui/Figures';
import { ListGroup, ListRow } from '#/components/ui/ListRow';
import { RadioGroup } from '#/components/ui/RadioGroup';
import { ScalableText } from '#/components/ui/ScalableText';
import { SettingRow } from '#/components/ui/SettingRow';
import { StyledKit } from '#/components/ui/StyledKit';
import { Switch } from '#/components/ui/Switch';
import { Text as Words } from '#/components/ui/Text';
import { colors } from './colors';
import { Row, Section, Sections } from './Section';

const nothing = () => {};
const homework = { userHomeworkId: '', name: 'At the market', dueTime: '2026-12-24 18:00', status: 0 };
const scalable = 'This one follows the text size of the phone.';

export function ControlsPage() {
  const [checked, setChecked] = useState(true);
  const [language, setLanguage] = useState('en');
  const [day, setDay] = useState<Day>();
  const { Text, Spacer } = StyledKit;
  return (
    <Sections>
      <Section title="Buttons">
        <Button title="Start the homework" onPress={nothing} />
        <Button title="Later" kind="light" onPress={nothing} />
        <Button title="Set another one" kind="outline" onPress={nothing} />
        <Button title="Reload" icon="refresh" onPress={nothing} />
        <Button title="Signing in" busy />
        <Button title="Not yet" disabled />
        <Row>
          <Button small title="Done" kind="success" onPress={nothing} />
          <Button small title="Delete" kind="danger" onPress={nothing} />
          <Button small title="Skip" kind="plain" onPress={nothing} />
        </Row>
      </Section>
      <ListGroup title="Rows">
        <ListRow left="person-outline" title="Account" right="Li Na" onPress={nothing} />
        <ListRow left="language" title="语言" note="应用的文字" onPress={nothing} />
        <ListRow left="cloud-offline-outline" title="Not now" disabled onPress={nothing} />
        <SettingRow label="Email" value="li.na@tovira.test" onPress={nothing} />
        <ListRow title="Only to read" right="2.0.4" last />
      </ListGroup>
      <ListGroup title="Homework">
        <HomeworkRow homework={homework} isOnDevice onOpen={nothing} onReport={nothing} />
        <HomeworkRow
          homework={{ ...homework, name: '买苹果：两个人的对话，复习二月学过的词', overdue: true }}
          isOnDevice={false}
          onOpen={nothing}
          onReport={nothing}
          last
        />
      </ListGroup>
      <Section title="Boxes and choices">
        <CheckBox checked={checked} label="I agree to the terms" onPress={() => setChecked(!checked)} />
        <CheckBox round checked={!checked} label="Round" onPress={() => setChecked(!checked)} />
        <CheckBox checked disabled label="Settled" />
        <Row>
          <Switch value={checked} accessibilityLabel="Sound" onValueChange={setChecked} />
          <Switch value={!checked} accessibilityLabel="Silence" onValueChange={(on) => setChecked(!on)} />
          <Switch value={checked} accessibilityLabel="Settled" disabled onValueChange={nothing} />
        </Row>
        <RadioGroup
          value={language}
          onChange={setLanguage}
          options={[
            { value: 'zh', label: '简体中文' },
            { value: 'en', label: 'English' },
          ]}
        />
      </Section>
      <SearchBand placeholder="Search" isSearching={false} onSearch={nothing} onClear={nothing} />
      <Section title="Numbers">
        <Figures
          figures={[
            { value: 12.5, unit: 'Hours', name: 'Study time' },
            { value: 29, name: 'Number of study' },
          ]}
        />
        <Bar filled={0.58} />
      </Section>
      <Section title="Days">
        <DateField label="Deadline" placeholder="Select date" first={today()} day={day} onPick={setDay} />
      </Section>
      <Section title="Avatars">
        <Row>
          <Avatar icon={{ isUseAvatar: true, avatarBackgroundColor: colors.red, avatarName: 'L' }} />
          <Avatar icon={{ isUseAvatar: true, avatarBackgroundColor: colors.blue, avatarName: 'LN' }} />
          <Avatar icon={{ isUseAvatar: true, avatarBackgroundColor: colors.green, avatarName: '李' }} />
          <Avatar />
          <Avatar size={60} />
          <Avatar size={24} icon={{ isUseAvatar: true, avatarName: 'W' }} />
        </Row>
      </Section>
      <Section title="Badges">
        <Row>
          <Badge text="Pending" color={AppColors.link} />
          <Badge text="Failed" color={AppColors.ground.danger} />
        </Row>
      </Section>
      <Section title="Texts">
        {Object.keys(TextLooks).map((look) => (
          <Words key={look} look={look as keyof typeof TextLooks}>{`${look} 直今令`}</Words>
        ))}
      </Section>
      <Section title="Styled texts">
        <Text h1>Heading one 一</Text>
        <Text h2>Heading two 二</Text>
        <Text h3>Heading three 三</Text>
        <Text h4>Heading four 四</Text>
        <Text h5>Heading five 五</Text>
        <Text p>A paragraph of the theme. 一段文字。</Text>
        <Text onPress={nothing}>A link</Text>
        <Spacer size={20} />
        <ScalableText>{scalable}</ScalableText>
      </Section>
    </Sections>
  );
}
