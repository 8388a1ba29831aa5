import { CalendarPicture } from '#/images/CalendarPicture';
import { EmptyPicture } from '#/images/EmptyPicture';
import { ErrorPicture } from '#/images/ErrorPicture';
import { MorningPicture } from '#/images/MorningPicture';
import { OfflinePicture } from '#/images/OfflinePicture';
import { PersonPicture } from '#/images/PersonPicture';
import { ReviewDonePicture } from '#/images/ReviewDonePicture';
import { RoomPicture } from '#/images/RoomPicture';
import { TabIcon } from '#/images/TabIcon';
import { TalkPicture } from '#/images/TalkPicture';
import { ZelLogoSmall } from '#/images/ZelLogoSmall';
import { Row, Section, Sections } from './Section';

const tabs = ['tabHome', 'tabHomework', 'tabMe'] as const;

export const PicturesPage = () => (
  <Sections>
    <Section title="Where something is missing">
      <Row>
        <ErrorPicture />
        <EmptyPicture />
        <OfflinePicture />
        <TalkPicture />
        <RoomPicture />
        <CalendarPicture />
      </Row>
    </Section>
    <Section title="The end of a homework and of a review">
      <MorningPicture />
      <ReviewDonePicture />
    </Section>
    <Section title="Tabs">
      {[true, false].map((focused) => (
        <Row key={String(focused)}>
          {tabs.map((name) => (
            <TabIcon key={name} name={name} focused={focused} />
          ))}
        </Row>
      ))}
    </Section>
    <Section title="Marks">
      <Row>
        <ZelLogoSmall />
        <ZelLogoSmall size={64} />
        <PersonPicture size={64} />
      </Row>
    </Section>
  </Sections>
);
