import DateTimePicker, { DateTimePickerAndroid } from '@react-native-community/datetimepicker';

import { dayOf, noonOf, today } from '#/common/utils/days';
import { system } from '#/platform/system';
import type { DayChoice, DayPicker } from './types';

const optionsOf = ({ day, first, last, onPick }: DayChoice) => ({
  value: noonOf(day ?? today()),
  minimumDate: noonOf(first),
  maximumDate: noonOf(last),
  onValueChange: (_event: object, date: Date) => onPick(dayOf(date)),
});

export const dayPicker: DayPicker =
  system.os === 'android'
    ? { ask: (choice) => DateTimePickerAndroid.open(optionsOf(choice)) }
    : {
        Calendar: (choice) => (
          <DateTimePicker
            {...optionsOf(choice)}
            accessibilityLabel={choice.label}
            display="inline"
            locale="en"
            themeVariant="light"
          />
        ),
      };
