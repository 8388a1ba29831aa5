import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

const skies = {
  blue: { sun: '#FFD648', far: '#5cb2f8', near: '#7cc2fb' },
  amber: { sun: '#ffffff', far: '#ffc545', near: '#ffd478' },
};

type Props = { height?: number; sky?: keyof typeof skies };

/** Hills of light with a low sun behind them: the lower edge of a coloured sky, as wide as the screen. */
export const MorningPicture = ({ height = 125, sky = 'blue' }: Props) => (
  <View style={{ height }}>
    <View style={styles.sun}>
      <Svg width={76} height={50}>
        <Path fill={skies[sky].sun} d="M19 39a19 19 0 0 1 38 0v11H19Z" />
        <Path
          fill="none"
          stroke={skies[sky].sun}
          strokeWidth={4}
          strokeLinecap="round"
          d="M38 3v9M12 14l6 6M64 14l-6 6M3 39h9M64 39h9"
        />
      </Svg>
    </View>
    <View>
      <Svg width="100%" height={height} viewBox="0 0 390 125" preserveAspectRatio="none">
        <Path
          fill={skies[sky].far}
          d="M0 48c44-12 82-19 118-19 58 0 104 17 164 16 44-1 76-13 108-26v106H0Z"
        />
        <Path fill={skies[sky].near} d="M0 88c70-17 130-16 195-8s130 8 195-10v55H0Z" />
      </Svg>
    </View>
  </View>
);

const styles = StyleSheet.create({ sun: { position: 'absolute', right: '20%', top: 0 } });
