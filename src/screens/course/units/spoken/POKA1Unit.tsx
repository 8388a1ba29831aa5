import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { SentenceData } from '#/common/sentence/types';
import { dialogUnitStyles } from '#/common/styles/dialogUnitStyles';
import { AppSizes } from '#/common/theme';
import { KaraokeParagraph } from '#/components/chinese/KaraokeParagraph';
import { sound } from '#/components/media/sound';
import { Avartar, getAvartar, type NickNames } from '#/components/speech/Avartar';
import { Text } from '#/components/ui/Text';
import { ALL_ROLES, type SpokenContent } from '#/services/recording/lines';
import { textsOf } from '#/translations/textsOf';
import { BaseDialogRecordUnit, type Turn } from '../base/BaseDialogRecordUnit';
import { colors } from '../recording/colors';
import { Sentence, Settings } from '../shared/sentences';
import { TurnSpeaker } from './TurnSpeaker';

const t = textsOf('screens.course.units.poka1unit');

/** The texts say how many people speak, in words. */
const PEOPLE = { least: 2, most: 15 };

export type DialogueData = Pick<SpokenContent, 'dialogs' | 'practiceRole'> & {
  dialogPersons?: number;
  /** Tells what the dialogue is about. */
  description?: { sentences?: SentenceData[] };
  nickNames?: NickNames;
};

/** The student speaks one role of a dialogue, or all of them. */
export class POKA1Unit<Data extends DialogueData = DialogueData> extends BaseDialogRecordUnit<Data> {
  override texts = t;

  override _renderPracticeView(heard: number) {
    const { settings } = this.props;
    const { sentences = [] } = this.data.description ?? {};
    return (
      <View style={styles.page}>
        {this.renderTitle()}
        {sentences.length > 0 && (
          <View style={styles.description}>
            <Settings value={{ ...settings, pinyinVisible: this.isPinyinVisible }}>
              {sentences.map((sentence, i) => (
                <Sentence key={i} data={sentence} onPressing={sound.stop} />
              ))}
            </Settings>
          </View>
        )}
        {this.turns.map((turn, i) => (
          <View key={i} ref={this.keepTurn(i)}>
            {this.renderTurn(turn, heard)}
          </View>
        ))}
      </View>
    );
  }

  private renderTitle() {
    const { dialogPersons = 0, practiceRole = 0, nickNames } = this.data;
    const isCounted = dialogPersons >= PEOPLE.least && dialogPersons <= PEOPLE.most;
    const letter = t('oneRole', { role: getAvartar(practiceRole).roleName });
    const role = practiceRole === ALL_ROLES ? t('allRole') : nickNames?.[practiceRole] || letter;
    return (
      <View>
        {isCounted && (
          <Text look="body" style={styles.title}>
            {t(`people${dialogPersons}` as 'people2')}
          </Text>
        )}
        <Text look="body" style={styles.title}>
          {t('titleHead')}
          <Text look="strong" style={styles.role}>
            {role}
          </Text>
          {t('titleTail')}
        </Text>
      </View>
    );
  }

  protected renderLines({ sentences }: Turn): ReactNode {
    return (
      <KaraokeParagraph
        data={{ sentences }}
        textStyle={dialogUnitStyles.dialogsFontSize}
        pinyinStyle={dialogUnitStyles.pinyinFontSize}
        pinyinVisible={this.isPinyinVisible}
        translationVisible={Boolean(this.props.settings.translationVisible)}
        translationStyle={dialogUnitStyles.dialogsTranslation}
        onLetterPress={sound.stop}
      />
    );
  }

  /** Whether the turn can be listened to. */
  protected canBeHeard(_turn: Turn) {
    return true;
  }

  private renderTurn(turn: Turn, heard: number) {
    const { role = 0, places } = turn;
    const isOwn = this._isPracticeDialog(role);
    const isHeard = places.includes(heard);
    return (
      <View style={[styles.turn, isOwn && styles.own]}>
        <Avartar role={role} nickNames={this.data.nickNames} />
        <View style={[styles.bubble, isOwn && styles.ownBubble, isHeard && styles.heard]}>
          {this.renderLines(turn)}
        </View>
        {this.canBeHeard(turn) && (
          <TurnSpeaker isHeard={isHeard} onPress={() => this._handlePlaySingle(turn, heard)} />
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { gap: AppSizes.edge },
  title: { textAlign: 'center' },
  role: { color: colors.ownRole },
  description: { padding: AppSizes.paddingSml, borderRadius: 4, backgroundColor: colors.description },
  turn: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  own: { flexDirection: 'row-reverse' },
  bubble: {
    flexShrink: 1,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderWidth: 1,
    borderColor: colors.turnFrame,
    borderRadius: 6,
  },
  ownBubble: { borderColor: colors.ownTurn, backgroundColor: colors.ownTurn },
  heard: { borderColor: colors.heardTurn, backgroundColor: colors.heardTurn },
});
