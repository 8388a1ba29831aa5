import { useEffect, useRef, useState } from 'react';
import { Image, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { buildFilePathInUnits } from '#/common/utils/files';
import { ScalableText } from '#/components/ui/ScalableText';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import { textsOf } from '#/translations/textsOf';
import { colors, texts } from './colors';
import {
  type Drawing,
  newDrawingId,
  putDrawing,
  readDrawings,
  type SaveImage,
  writeDrawings,
} from './drawings';
import { type Sketch, SketchCanvasModal } from './SketchCanvasModal';

const t = textsOf('components.ui.writeInput');

type Props = {
  /** An earlier answer. It counts when the field is created. */
  value?: string;
  isReadonly?: boolean;
  /** Of the placeholder. */
  inputStyle?: StyleProp<TextStyle>;
  onSaveImage?: SaveImage;
  /** Called when a drawing has arrived at the service, could not be sent or is removed. */
  onChangeText?: (answer: string) => void;
};

/** A blank that is answered with drawings, made on a page of their own. */
export function WriteInput({ value = '', isReadonly = false, inputStyle, onSaveImage, onChangeText }: Props) {
  const canvas = useRef<SketchCanvasModal>(null);
  const [drawings, setDrawings] = useState(() => readDrawings(value));
  // The service answers at any time, also after the field has gone.
  const latest = useRef<Drawing[]>(drawings);
  const isGone = useRef(false);
  useEffect(() => {
    isGone.current = false;
    return () => {
      isGone.current = true;
    };
  }, []);
  const keep = (next: Drawing[]) => {
    latest.current = next;
    setDrawings(next);
  };
  const report = (next: Drawing[]) => {
    keep(next);
    onChangeText?.(writeDrawings(next));
  };

  const save = ({ encoded, editId = newDrawingId() }: Sketch) => {
    const drawn = { id: String(editId), base64: encoded, virtualPath: '' };
    keep(putDrawing(latest.current, drawn));
    onSaveImage?.(drawn.id, encoded, ({ virtualPath }) => {
      const all = latest.current;
      // It may have been removed or drawn anew meanwhile.
      if (isGone.current || !all.includes(drawn)) return;
      if (virtualPath) report(putDrawing(all, { ...drawn, virtualPath }));
      else report(all.filter((drawing) => drawing !== drawn));
    });
  };

  const isEmpty = drawings.length === 0;
  return (
    <View style={styles.place}>
      <View style={[styles.row, isEmpty && styles.empty]}>
        {drawings.map(({ id, base64, virtualPath }) => (
          <View key={id} style={styles.drawing}>
            <Touchable
              accessibilityLabel={t('change')}
              onPress={() => isReadonly || canvas.current?._open(id)}
            >
              <Image
                source={{
                  uri: base64 ? `data:image/png;base64,${base64}` : buildFilePathInUnits(virtualPath),
                }}
                style={styles.picture}
              />
            </Touchable>
            {!isReadonly && (
              <Touchable
                accessibilityLabel={t('remove')}
                hitSlop={{ top: 10, right: 10, bottom: 4 }}
                style={styles.remove}
                onPress={() => report(latest.current.filter((drawing) => drawing.id !== id))}
              >
                <Icon name="remove-circle" size={14} color={AppColors.outline} />
              </Touchable>
            )}
          </View>
        ))}
        <SketchCanvasModal
          ref={canvas}
          char=" "
          useAddIcon={!isEmpty}
          isReadonly={isReadonly}
          style={styles.trigger}
          onSave={save}
        >
          {isEmpty && (
            <ScalableText style={[styles.placeholder, inputStyle]}>{t('defaultPlaceHolder')}</ScalableText>
          )}
        </SketchCanvasModal>
      </View>
    </View>
  );
}

/** The field grows in steps of this height. */
const STEP = 40;
const SIDE = 36;

const styles = StyleSheet.create({
  place: { flexShrink: 1, justifyContent: 'flex-end', minHeight: STEP, marginHorizontal: 4 },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    paddingHorizontal: AppSizes.paddingXs,
    borderRadius: 3,
    backgroundColor: colors.blank,
    boxShadow: `0 1px 0 ${colors.rule}`,
  },
  // As high as the other blanks, in line with the text.
  empty: { marginVertical: 1 },
  drawing: { height: STEP, justifyContent: 'center', marginRight: AppSizes.paddingSml },
  picture: { width: SIDE, height: SIDE, borderRadius: 3, backgroundColor: AppColors.cardBackground },
  remove: {
    position: 'absolute',
    top: -2,
    right: -7,
    borderRadius: 7,
    backgroundColor: AppColors.cardBackground,
  },
  trigger: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.paddingXs,
    minWidth: 20,
    minHeight: 30,
  },
  placeholder: { ...texts.answer, color: AppColors.placeholder },
});
