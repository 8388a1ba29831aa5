import Svg, { Circle, Path } from 'react-native-svg';

const METALS = ['#f5b301', '#a9b4c0', '#c97f4a'];

/** For the first three places. */
export const MedalPicture = ({ place }: { place: 1 | 2 | 3 }) => (
  <Svg width={17} height={23} viewBox="0 0 17 23">
    <Path fill="#d9463d" d="M3 0h4l3 8H6ZM14 0h-4L7 8h4Z" />
    <Circle cx={8.5} cy={14.5} r={7.5} fill={METALS[place - 1]} />
    <Circle cx={8.5} cy={14.5} r={4.5} fill="none" stroke="#ffffff" strokeWidth={1.2} />
  </Svg>
);
