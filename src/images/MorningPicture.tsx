import Svg, { Path } from 'react-native-svg';

/** Hills of light, and a low sun behind them: the lower edge of a blue sky. */
export const MorningPicture = ({ height = 125 }: { height?: number }) => (
  <Svg width="100%" height={height} viewBox="0 0 390 125" preserveAspectRatio="none">
    <Path fill="#FFD648" d="M277 39a19 19 0 0 1 38 0v9h-38Z" />
    <Path
      fill="none"
      stroke="#FFD648"
      strokeWidth={4}
      strokeLinecap="round"
      d="M296 3v9M270 14l6 6M322 14l-6 6M261 39h9M322 39h9"
    />
    <Path fill="#5cb2f8" d="M0 48c44-12 82-19 118-19 58 0 104 17 164 16 44-1 76-13 108-26v106H0Z" />
    <Path fill="#7cc2fb" d="M0 88c70-17 130-16 195-8s130 8 195-10v55H0Z" />
  </Svg>
);
