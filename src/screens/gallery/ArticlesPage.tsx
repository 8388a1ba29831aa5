import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { toServerUrl } from '#/common/utils/urls';
import { AudioPlayerBar } from '#/components/media/AudioPlayerBar';
import { MediaPlayer } from '#/components/media/MediaPlayer';
import { Speaker } from '#/components/media/Speaker';
import { AutoHeightWebView } from '#/components/ui/AutoHeightWebView';
import { autoWidthHtmlFN } from '#/components/ui/articlePage';
import { Button } from '#/components/ui/Button';
import { CollapsiblePanel } from '#/components/ui/CollapsiblePanel';
import { ZoomableImage } from '#/components/ui/ZoomableImage';
import { ReferenceAnswerView } from '#/screens/course/units/shared/ReferenceAnswerView';
import { Row, Section, Sections } from './Section';

/** Files of the sandbox. */
const media = (name: string) => toServerUrl(`~/fs/media/${name}`);

const SENTENCES = [
  '王老师在北京的一所大学教中文。她每天早上七点起床，八点坐地铁去学校。',
  '中午她和学生一起吃饭。学生们喜欢问她很多问题，她总是慢慢地回答。',
  '晚上她在家看书，有时候也给妈妈打电话。',
];
const HTML = `${SENTENCES.map((text) => `<p>${text}</p>`).join('')}
<img src="${media('sun.png')}" width="720" height="400">
<table><thead><tr><th>几点</th><th>做什么</th></tr></thead>
<tbody><tr><td>7:00</td><td>起床</td></tr><tr><td>8:00</td><td>坐地铁</td></tr>
<tr><td><img src="${media('tea.png')}" width="80"></td><td>${SENTENCES[1]}</td></tr></tbody></table>
<table><tr><td><img src="${media('sun.png')}"></td><td><img src="${media('sun.png')}"></td></tr></table>
<table style="width:500px"><tr><td><div style="width:220px">星期六</div></td>
<td style="white-space:pre">${SENTENCES[2]}</td></tr></table>
<script>document.body.textContent = 'A script of the article has run.'</script>`;

function Film() {
  const [paused, setPaused] = useState(true);
  const pause = () => setPaused(true);
  return (
    <>
      <MediaPlayer
        source={media('film.mp4')}
        paused={paused}
        onEnd={pause}
        onSilenced={pause}
        film={styles.film}
      />
      <Button small kind="light" title={paused ? 'Play' : 'Pause'} onPress={() => setPaused(!paused)} />
    </>
  );
}

/** What the exercises with an article are made of. */
export function ArticlesPage() {
  return (
    <Sections>
      <Section title="Article">
        <AudioPlayerBar url={media('article.mp3')} />
        <CollapsiblePanel maxHeight={180} scrollMaxHeight={450} scrollEnabled>
          <ZoomableImage
            source={{ uri: media('article.png') }}
            resizeMode="stretch"
            style={{ width: '100%', aspectRatio: 750 / 1080 }}
          />
        </CollapsiblePanel>
      </Section>
      <Section title="HTML in its own height">
        <AutoHeightWebView source={{ html: autoWidthHtmlFN(HTML) }} />
      </Section>
      <Section title="At most 150 high">
        <AutoHeightWebView source={{ html: autoWidthHtmlFN(HTML) }} maxHeight={150} />
      </Section>
      <Section title="Reference answer">
        <ReferenceAnswerView text={SENTENCES[0]} image={media('tea.png')} />
      </Section>
      <Section title="Sound buttons: one recording, two, the whole question, a line, nothing there">
        <Row>
          <Speaker path={media('ni3-hao3.mp3')} />
          <Speaker path={['ni3-yao4-shen2-me.mp3', 'wo3-yao4-san1-ge4-ping2-guo3.mp3'].map(media)} />
          <Speaker path={media('wo3-xi3-huan1-he1-cha2.mp3')} kind="question" />
          <Speaker path={media('xie4-xie-zai4-jian4.mp3')} kind="line" />
          <Speaker path={media('missing.mp3')} />
        </Row>
      </Section>
      <Section title="Film">
        <Film />
      </Section>
    </Sections>
  );
}

const styles = StyleSheet.create({
  film: { width: '100%', aspectRatio: 16 / 9 },
});
