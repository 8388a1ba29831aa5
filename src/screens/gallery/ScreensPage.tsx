import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Form } from '#/components/form/Form';
import { FormBlock, FormField } from '#/components/form/FormField';
import { ListGroup, ListRow } from '#/components/ui/ListRow';
import { ScrollView } from '#/components/ui/ScrollView';
import { Text } from '#/components/ui/Text';
import { NavigationService } from '#/navigation/NavigationService';
import type { Destination } from '#/navigation/params';
import { type RouteName, routeNames, tabNames } from '#/navigation/routeNames';

const all: RouteName[] = [...new Set([...tabNames, ...routeNames])];

/** What is typed as a screen's parameters, or why it can't be used. */
function readParams(text: string): { params?: object; problem?: string } {
  try {
    const params = text.trim() ? JSON.parse(text) : undefined;
    const isRecord = params === undefined || (typeof params === 'object' && params && !Array.isArray(params));
    return isRecord ? { params } : { problem: 'Parameters are a record, such as {"id": "1"}' };
  } catch (error) {
    return { problem: String(error) };
  }
}

/** Opens any screen by its name, also one that nothing leads to yet. */
export function ScreensPage() {
  const [text, setText] = useState('');
  const [part, setPart] = useState('');
  const { params, problem } = readParams(text);
  const found = all.filter((name) => name.toLowerCase().includes(part.trim().toLowerCase()));
  const open = (name?: RouteName) => {
    if (name && !problem) NavigationService.goTo([name, params] as Destination);
  };
  return (
    <View style={styles.page}>
      <View style={styles.fields}>
        <Form t={String} values={{}} onSubmit={() => open(found[0])}>
          <FormBlock>
            <FormField label="Part of the name" icon="search" value={part} onChangeText={setPart} />
            <FormField
              label='Parameters as JSON: {"id": "1"}'
              icon="code-slash-outline"
              last
              value={text}
              onChangeText={setText}
            />
          </FormBlock>
        </Form>
      </View>
      {problem ? (
        <Text look="note" style={styles.problem}>
          {problem}
        </Text>
      ) : null}
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.list}>
        <ListGroup>
          {found.map((name, i) => (
            <ListRow
              key={name}
              title={name}
              disabled={!!problem}
              last={i === found.length - 1}
              onPress={() => open(name)}
            />
          ))}
        </ListGroup>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  fields: { padding: AppSizes.edge, paddingBottom: 0 },
  problem: { padding: AppSizes.edge, paddingBottom: 0, color: AppColors.ground.danger },
  list: { paddingBottom: AppSizes.padding },
});
