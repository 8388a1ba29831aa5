import { StyleSheet, type TextStyle, View } from 'react-native';

import { Text } from '#/components/ui/Text';
import { Icon } from '#/platform/icons';
import { colors, roleTexts } from './colors';

/** Display names by the number of the role. */
export type NickNames = Record<number, string | undefined>;

/** Stands for every role. */
const ALL = 100;
const LETTERS = 'ABCDEFGHIJKLMNO';
const MOST_CHARACTERS = 4;

/** Who speaks a line of a dialogue: a name, or else the letter of the role, and the role's colour. */
export function getAvartar(role: number, nickNames: NickNames = {}) {
  const letter = role === ALL ? 'X' : LETTERS[role];
  if (!letter) return { roleName: '', bgColor: undefined };
  return {
    roleName: nickNames[role] || letter,
    bgColor: role === ALL ? colors.allRoles : colors.roles[role],
  };
}

type Props = {
  role: number;
  nickNames?: NickNames;
  /** It isn't this role's turn. */
  disabled?: boolean;
  /** It is: a ring and a sign tell whether there is something to hear or to say. */
  turn?: 'hear' | 'speak';
};

/** The badge of who speaks. A long name stands on two lines. */
export function Avartar({ role, nickNames, disabled, turn }: Props) {
  const { roleName, bgColor } = getAvartar(role, nickNames);
  const name = roleName.slice(0, MOST_CHARACTERS);
  const text = name.length === MOST_CHARACTERS ? `${name.slice(0, 2)}\n${name.slice(2)}` : name;
  return (
    <View style={[styles.place, turn && styles.turn]}>
      <View style={[styles.badge, { backgroundColor: bgColor }]}>
        <Text style={[styles.name, roleTexts[name.length - 1]]}>{text}</Text>
        {disabled && <View style={styles.cover} />}
      </View>
      {turn && (
        <View style={styles.sign}>
          <Icon name={turn === 'hear' ? 'volume-high' : 'mic'} size={13} color={colors.onRole} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 10 },
  turn: { boxShadow: `inset 0 0 0 2px ${colors.turn}` },
  badge: { width: 32, height: 32, borderRadius: 6, alignItems: 'center', justifyContent: 'center' },
  name: { color: colors.onRole, textAlign: 'center', fontWeight: '700' } satisfies TextStyle,
  cover: { ...StyleSheet.absoluteFill, borderRadius: 6, backgroundColor: colors.pale },
  sign: {
    position: 'absolute',
    bottom: -12,
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.turn,
    boxShadow: `0 0 0 2px ${colors.onRole}`,
  },
});
