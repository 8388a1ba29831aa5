import { StyleSheet, View } from 'react-native';

import { hostState } from '#/common/hostState';
import { AppColors, AppSizes } from '#/common/theme';
import { locale } from '#/platform/locale';
import { t } from '#/translations';
import { BottomSheet, type SheetStage } from './BottomSheet';
import { OverScreen, shownScreen } from './OverScreen';
import { ScrollView } from './ScrollView';
import { Text } from './Text';
import { Touchable } from './Touchable';

type ActionSheetOption = { text: string; onPress?: () => void; destructive?: boolean };
type ActionSheetOptions = {
  title?: string;
  options: ActionSheetOption[];
  /** Label of the last row, which only closes the sheet. */
  cancelText?: string;
  onCancel?: () => void;
  /** The options are Chinese to be learnt. */
  isChinese?: boolean;
};

const state = hostState<{ stage: SheetStage; sheet: ActionSheetOptions; screen?: string }>({
  stage: 'gone',
  sheet: { options: [] },
});
const go = (stage: SheetStage) => state.set({ ...state.get(), stage });

/** A list of things to do, shown from the lower edge of the screen. */
export const actionSheet = {
  show: (sheet: ActionSheetOptions) => state.set({ stage: 'open', sheet, screen: shownScreen() }),
  hide: () => {
    if (state.get().stage === 'open') go('leaving');
  },
};

/** Closes the sheet and does what was chosen, once: a sheet that leaves takes no second choice. */
function choose(action?: () => void) {
  if (state.get().stage !== 'open') return;
  actionSheet.hide();
  action?.();
}

const ROW = 52;
const GAP = 8;

export function ActionSheetHost() {
  const { stage, sheet, screen } = state.use();
  if (stage === 'gone') return null;
  const rows = sheet.options.length + (sheet.title ? 1 : 0);
  const height = Math.min(rows * ROW + GAP + ROW, AppSizes.screen.height * 0.8);
  const cancel = () => choose(sheet.onCancel);
  return (
    <OverScreen screen={screen} isOpen={stage === 'open'} onLeave={actionSheet.hide}>
      <BottomSheet
        stage={stage}
        label={sheet.title}
        height={height}
        onBack={cancel}
        onGone={() => go('gone')}
      >
        <ScrollView style={styles.list}>
          {sheet.title ? (
            <View style={styles.row}>
              <Text look="note" numberOfLines={2} style={styles.title}>
                {sheet.title}
              </Text>
            </View>
          ) : null}
          {sheet.options.map(({ text, onPress, destructive }, i) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: two may read alike, and none moves
            <Touchable key={i} style={styles.row} onPress={() => choose(onPress)}>
              <Text
                ref={sheet.isChinese ? locale.inChinese : undefined}
                look="body"
                numberOfLines={2}
                style={[styles.option, destructive && styles.destructive]}
              >
                {text}
              </Text>
            </Touchable>
          ))}
        </ScrollView>
        <View style={styles.gap} />
        <Touchable style={styles.row} onPress={cancel}>
          <Text look="body">{sheet.cancelText ?? t('components.ui.commonmodal:cancel')}</Text>
        </Touchable>
      </BottomSheet>
    </OverScreen>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  row: {
    height: ROW,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: AppSizes.padding,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: AppColors.border,
  },
  gap: { height: GAP, backgroundColor: AppColors.background },
  title: { textAlign: 'center' },
  option: { textAlign: 'center' },
  destructive: { color: AppColors.ground.danger },
});
