import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { Button } from '#/components/ui/Button';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { LoadingView } from '#/components/ui/LoadingView';
import { ProgressCircle } from '#/components/ui/ProgressCircle';
import { Row, Section, Sections } from './Section';

const waiting = {
  spinner: <LoadingIndicator />,
  logo: (
    <View style={[StyleSheet.absoluteFill, { backgroundColor: AppColors.headingPrimary }]}>
      <LoadingIndicator useNativeLoading={false} />
    </View>
  ),
  overlay: <LoadingView barColor={AppColors.textWhite} barStyle="dark-content" />,
  text: <LoadingView text="正在登录…" />,
};

export function LoadingPage() {
  const [shown, setShown] = useState<keyof typeof waiting>();
  const wait = (kind: keyof typeof waiting) => {
    setShown(kind);
    setTimeout(setShown, 3000, undefined);
  };
  return (
    <View style={{ flex: 1 }}>
      <Sections>
        <Section title="For three seconds">
          <Button title="The system's spinner" kind="light" onPress={() => wait('spinner')} />
          <Button title="The logo in its ring" kind="light" onPress={() => wait('logo')} />
          <Button title="Overlay" kind="light" onPress={() => wait('overlay')} />
          <Button title="Overlay with a text" kind="light" onPress={() => wait('text')} />
        </Section>
        <Section title="Progress">
          <Row>
            <ProgressCircle />
            <ProgressCircle percentage={0.4} title="40%" />
            <ProgressCircle percentage={1} title="100" frontColor={AppColors.ground.success} />
          </Row>
          <Row>
            <ProgressCircle percentage={0.7} title="7" subTitle="of 10" borderWidth={6} />
            <ProgressCircle
              percentage={0.7}
              title="82"
              titleFontSize={14}
              bottomTitle="Fluency"
              bottomTitleFrontColor={AppColors.textQuiet}
              borderWidth={6}
            />
            <ProgressCircle radius={20} borderWidth={3} percentage={0.25} />
          </Row>
        </Section>
        <Section title="In a sheet">
          <View style={{ paddingTop: 90, paddingBottom: 20 }}>
            <LoadingIndicator useNativeLoading="pop" />
          </View>
        </Section>
      </Sections>
      {shown && waiting[shown]}
    </View>
  );
}
