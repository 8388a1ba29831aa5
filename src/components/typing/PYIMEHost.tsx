import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { keyboard } from '#/platform/keyboard';
import type { KeyboardFrame } from '#/platform/keyboard/types';
import { keyboardRoom } from './keyboardRoom';
import { PYCandidatesBar } from './PYCandidatesBar';
import { PYIMEManager, useIME } from './PYIMEManager';
import { PYRadicalView } from './PYRadicalView';

/** The bar that all text fields share. It lies upon the keyboard, above all screens and dialogs. */
export function PYIMEHost() {
  const input = useIME('focusChanged', PYIMEManager.currentFocusInput);
  const canIME = useIME('inputCanIME', PYIMEManager.inputCanIME);
  const isCustom = useIME('customIMECandidates', PYIMEManager.customIMECandidates);
  const hasRadicals = useIME('showRadical', PYIMEManager.showRadical);
  const [frame, setFrame] = useState<KeyboardFrame | null>(null);
  useEffect(() => {
    const stops = [
      keyboard.onShow((shown) => {
        setFrame(shown);
        keyboardRoom.keyboardShown(shown);
        PYIMEManager.keyboardShown();
      }),
      keyboard.onMove((next) => setFrame((shown) => shown && next)),
      keyboard.onHide(() => {
        setFrame(null);
        keyboardRoom.keyboardHidden();
        PYIMEManager.setShowRadical(false);
        PYIMEManager.keyboardHidden();
      }),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, []);

  if (!input || !frame || !canIME || isCustom) return null;
  const bar = PYIMEManager.editBarHeight();
  const radicals = PYIMEManager.radicalViewHeight();
  return (
    <View style={[styles.panel, { bottom: frame.height, height: bar + (hasRadicals ? radicals : 0) }]}>
      <PYCandidatesBar height={bar} />
      {hasRadicals && <PYRadicalView style={[styles.radicals, { height: radicals }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { position: 'absolute', left: 0, right: 0, backgroundColor: AppColors.cardBackground },
  radicals: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: AppColors.border },
});
