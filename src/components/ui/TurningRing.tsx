import { Turning } from '#/platform/turning';
import { ProgressCircle, type ProgressCircleProps } from './ProgressCircle';

type Props = Omit<ProgressCircleProps, 'rotate'> & {
  /** How long it stands still at first, in milliseconds. */
  rest?: number;
};

/** A ring whose filled part turns, once a second, for as long as it is there. */
export const TurningRing = ({ rest = 300, ...props }: Props) => (
  <Turning rest={rest} accessibilityRole="progressbar">
    <ProgressCircle {...props} rotate={0} />
  </Turning>
);
