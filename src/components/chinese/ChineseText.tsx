import { UnitStyles } from '#/common/styles/UnitStyles';
import { ScalableText } from '#/components/ui/ScalableText';
import type { TextProps } from '#/components/ui/Text';
import { locale } from '#/platform/locale';

/** Chinese as a plain text, without pinyin and dictionary. Whatever the app's language, it has its Chinese forms. */
export const ChineseText = ({ style, ...props }: TextProps) => (
  <ScalableText ref={locale.inChinese} {...props} style={[UnitStyles.defFont, locale.chineseFont, style]} />
);
