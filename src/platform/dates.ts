import dayjs from 'dayjs';
import localizedFormat from 'dayjs/plugin/localizedFormat';

import 'dayjs/locale/zh-cn';

dayjs.extend(localizedFormat);

/** A time as text, such as "Mar 10 14:32" for "MMM D HH:mm". Its words are English unless told otherwise. */
export const formatTime = (time: string | number | Date, format: string, locale = 'en') =>
  dayjs(time).locale(locale).format(format);
