import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { HeaderButton, HeaderTitle } from '#/components/ui/Header';
import { Layer } from '#/components/ui/Layer';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import { locale } from '#/platform/locale';
import { initialInsets } from '#/platform/safeArea';
import { system } from '#/platform/system';
import { textsOf } from '#/translations/textsOf';
import { colors } from './colors';
import { SketchCanvas } from './SketchCanvas';

const t = textsOf('components.ui.sketchCanvasModal');

export type SketchCanvasModal = {
  /** Opens an empty page. What is given comes back with the drawing. */
  _open(editId?: string | number): void;
};

export type Sketch = {
  /** The drawing as a transparent PNG, in Base64. */
  encoded: string;
  editId?: string | number;
};

type Props = {
  ref?: Ref<SketchCanvasModal>;
  /** The title: the character to write, mostly. */
  char?: string;
  /** The address of a picture to draw on. It is no part of what is saved. */
  bgSrc?: string;
  /** The side of the square to draw in. */
  imgWidth?: number;
  /** A plus in place of the pencil. */
  useAddIcon?: boolean;
  /** Without the sign that opens it. */
  isReadonly?: boolean;
  /** Of what opens it. */
  style?: StyleProp<ViewStyle>;
  /** What stands before the sign, and is pressed with it. */
  children?: ReactNode;
  onSave: (sketch: Sketch) => void;
};

/** A sign that opens a page to draw on. */
export function SketchCanvasModal({ ref, isReadonly, useAddIcon, style, children, ...page }: Props) {
  const [opened, setOpened] = useState<{ editId?: string | number }>();
  useImperativeHandle(ref, () => ({ _open: (editId) => setOpened({ editId }) }), []);
  const close = () => setOpened(undefined);
  return (
    <>
      {isReadonly ? (
        children
      ) : (
        <Touchable
          accessibilityLabel={children ? undefined : t('title')}
          hitSlop={useAddIcon ? PLUS_HIT : HIT}
          style={style ?? styles.trigger}
          onPress={() => setOpened({})}
        >
          {children}
          {useAddIcon ? (
            <Icon name="add-circle" size={system.os === 'ios' ? 22 : 18} color={AppColors.link} />
          ) : (
            <Icon set="FontAwesome" name="pencil" size={17} color={AppColors.link} />
          )}
        </Touchable>
      )}
      <Layer visible={opened !== undefined} animationType="none" onBack={close}>
        {opened && <SketchPage {...page} editId={opened.editId} onClose={close} />}
      </Layer>
    </>
  );
}

type PageProps = Pick<Props, 'char' | 'bgSrc' | 'imgWidth' | 'onSave'> & {
  editId?: string | number;
  onClose: () => void;
};

function SketchPage({
  char,
  bgSrc,
  imgWidth = 0.95 * AppSizes.screen.width,
  editId,
  onSave,
  onClose,
}: PageProps) {
  const canvas = useRef<SketchCanvas>(null);
  const [isEmpty, setEmpty] = useState(true);
  /** How high the paper may be, once that is known: all of it is in reach. */
  const [room, setRoom] = useState(0);
  const side = useRef(imgWidth);
  // What is drawn stays as it is when the device is turned.
  if (isEmpty && room > 0) side.current = Math.min(imgWidth, room);
  const [showErrorMsg, setShowErrorMsg] = useState(false);
  const isSaving = useRef(false);
  const save = () => {
    setShowErrorMsg(isEmpty);
    if (isEmpty || isSaving.current) return;
    isSaving.current = true;
    canvas.current?.save((encoded) => {
      onSave({ encoded, editId });
      onClose();
    });
  };
  const reset = () => {
    canvas.current?.reset();
    setEmpty(true);
    setShowErrorMsg(false);
  };
  return (
    <Page style={styles.page}>
      <AppHeader
        title={
          char ? (
            <HeaderTitle>
              <Text ref={locale.inChinese} style={locale.chineseFont}>
                {char}
              </Text>
            </HeaderTitle>
          ) : (
            t('title')
          )
        }
        onBack={onClose}
        right={<HeaderButton title={t('save')} onPress={save} />}
      />
      <ScrollView
        scrollEnabled={imgWidth > AppSizes.screen.width}
        onLayout={({ nativeEvent }) =>
          setRoom(nativeEvent.layout.height - initialInsets.bottom - AppSizes.touch)
        }
      >
        <View style={styles.bar}>
          {showErrorMsg && (
            <Text look="note" role="alert" style={styles.error}>
              {t('emptySignature')}
            </Text>
          )}
          <Touchable accessibilityLabel={t('reset')} style={styles.reset} onPress={reset}>
            <Icon set="FontAwesome5" name="undo-alt" size={20} color={AppColors.link} />
          </Touchable>
        </View>
        <View
          style={[styles.paper, { width: side.current, height: side.current, opacity: room === 0 ? 0 : 1 }]}
        >
          {bgSrc ? (
            <Image source={{ uri: bgSrc }} resizeMode="stretch" style={StyleSheet.absoluteFill} />
          ) : null}
          <SketchCanvas
            ref={canvas}
            size={side.current}
            strokeWidth={bgSrc ? MARKER : PEN}
            onStroke={() => {
              setEmpty(false);
              setShowErrorMsg(false);
            }}
          />
          <View style={styles.frame} />
        </View>
      </ScrollView>
    </Page>
  );
}

/** Strokes that can be read in the small picture of a saved drawing, and those that are seen on a picture. */
const PEN = 10;
const MARKER = 30;

const HIT = 12;
/** At its left stands the sign that removes the last drawing. */
const PLUS_HIT = { top: HIT, right: HIT, bottom: HIT };

const styles = StyleSheet.create({
  trigger: { alignItems: 'center', justifyContent: 'center' },
  page: { backgroundColor: AppColors.cardBackground },
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', minHeight: AppSizes.touch },
  error: { color: colors.empty },
  reset: {
    width: AppSizes.touch,
    height: AppSizes.touch,
    alignItems: 'center',
    justifyContent: 'center',
  },
  paper: { alignSelf: 'center' },
  frame: { ...StyleSheet.absoluteFill, borderWidth: 2, borderColor: colors.paper, pointerEvents: 'none' },
});
