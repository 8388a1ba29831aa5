import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';

import { AppSizes } from '#/common/theme';
import { ListGroup } from '#/components/ui/ListRow';
import { RadioGroup } from '#/components/ui/RadioGroup';

type Props = Pick<ComponentProps<typeof RadioGroup<number>>, 'options' | 'value' | 'onChange'>;

/** The choices of a page on which there is nothing else. */
export const ChoiceGroup = (props: Props) => (
  <ListGroup>
    <RadioGroup {...props} style={styles.choices} />
  </ListGroup>
);

const styles = StyleSheet.create({
  choices: { paddingVertical: AppSizes.paddingXs, paddingHorizontal: AppSizes.edge },
});
