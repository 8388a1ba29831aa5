import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppColors } from '#/common/theme';
import type { BottomPopInput } from '#/components/typing/BottomPopInput';
import type { Ending } from '#/components/typing/ending';
import { Button } from '#/components/ui/Button';
import { Text } from '#/components/ui/Text';
import { Icon } from '#/platform/icons';
import { textsOf } from '#/translations/textsOf';
import { BaseStandardUnit } from '../base/BaseStandardUnit';
import { SheetAnswer } from '../shared/SheetAnswer';
import { type Field, RichArticleView } from './RichArticleView';

const t = textsOf('screens.course.units.psar1unit');

type Data = { article?: { children: Field[] } | null };

/** A small article is answered freely. */
export class PSAR1Unit extends BaseStandardUnit<Data, string, { hasBegun: boolean }> {
  override state = { hasBegun: this.props.result?.answer != null };
  emptyAnswer = '';
  input = createRef<BottomPopInput>();

  override scoreOf() {
    return null;
  }

  protected override get isWhole() {
    return this.userResult.answer !== '';
  }

  _handleClose = (answer: string, ending: Ending) => {
    this.setState({ hasBegun: true });
    // Who sends nothing has no answer, and says so.
    if (ending === 'sent') this.report({ answer });
    else this.takeAnswer({ answer }, ending);
  };

  _renderBody() {
    const { article } = this.data;
    // Who didn't answer is offered nothing to press afterwards.
    const hasBegun = this.state.hasBegun || this.isFinal;
    return (
      <>
        {article && <RichArticleView richArticleChildren={article.children} />}
        <View style={UnitStyles.dividingLine} />
        {!hasBegun && (
          <Button kind="success" style={styles.begin} onPress={() => this.input.current?._openRB()}>
            <Text look="strong" style={styles.text}>
              {t('clickToAnswer')}
            </Text>
            <Icon set="FontAwesome5" name="pencil-alt" size={16} color={AppColors.textWhite} />
          </Button>
        )}
        <View style={!hasBegun && styles.hidden}>
          <SheetAnswer
            ref={this.input}
            answer={this.userResult.answer}
            disabled={this.isFinal}
            // It may be longer than the page, which stays where he reads it.
            onOpen={() => this.scroll.current?.show()}
            closeCallback={this._handleClose}
          />
        </View>
      </>
    );
  }
}

const styles = StyleSheet.create({
  begin: { alignSelf: 'center', minWidth: '60%', marginTop: 20, gap: 8 },
  text: { color: AppColors.textWhite },
  hidden: { display: 'none' },
});
