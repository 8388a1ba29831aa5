import { View } from 'react-native';

import { EmptyPicture } from '#/images/EmptyPicture';
import { ErrorPicture } from '#/images/ErrorPicture';
import { OfflinePicture } from '#/images/OfflinePicture';
import { PersonPicture } from '#/images/PersonPicture';
import { TabIcon } from '#/images/TabIcon';
import { ZelLogoSmall } from '#/images/ZelLogoSmall';
import { Section, Sections } from './Section';

const row = { flexDirection: 'row', alignItems: 'center', gap: 20, flexWrap: 'wrap' } as const;
const tabs = ['tabHome', 'tabHomework', 'tabMe'] as const;

export const PicturesPage = () => (
  <Sections>
    <Section title="Where something is missing">
      <View style={row}>
        <ErrorPicture />
        <EmptyPicture />
        <OfflinePicture />
      </View>
    </Section>
    <Section title="Tabs">
      {[true, false].map((focused) => (
        <View key={String(focused)} style={row}>
          {tabs.map((name) => (
            <TabIcon key={name} name={name} focused={focused} />
          ))}
        </View>
      ))}
    </Section>
    <Section title="Marks">
      <View style={row}>
        <ZelLogoSmall />
        <ZelLogoSmall size={64} />
        <PersonPicture size={64} />
      </View>
    </Section>
  </Sections>
);
