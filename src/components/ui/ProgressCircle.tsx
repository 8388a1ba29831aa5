import { Component } from 'react';
import Svg, { Circle, Text as SvgText } from 'react-native-svg';

import { AppFonts } from '#/common/theme';

export type ProgressCircleProps = {
  radius?: number;
  borderWidth?: number;
  backFillColor?: string;
  backColor?: string;
  frontColor?: string;
  /** The share of the ring that is filled, from 0 to 1. */
  percentage?: number;
  /** Degrees; -90 lets the filled part start at the top. */
  rotate?: number;
  /** Without a title no text is drawn at all. */
  title?: string;
  subTitle?: string;
  titleFontSize?: number;
  bottomTitle?: string;
  bottomTitleFrontColor?: string;
};

/** A ring that is filled by a share. A class, so that it can be wrapped as an animated component. */
export class ProgressCircle extends Component<ProgressCircleProps> {
  override render() {
    const {
      radius = 50,
      borderWidth = 10,
      backFillColor = 'none',
      backColor = '#c8e0fa',
      frontColor = '#19589b',
      percentage = 0,
      rotate = -90,
    } = this.props;
    const ring = { cx: radius, cy: radius, r: radius - borderWidth / 2, strokeWidth: borderWidth };
    const length = 2 * Math.PI * ring.r;
    return (
      <Svg width={2 * radius} height={2 * radius}>
        <Circle {...ring} fill={backFillColor} stroke={backColor} />
        <Circle
          {...ring}
          fill="none"
          stroke={frontColor}
          strokeDasharray={[length]}
          strokeDashoffset={(1 - percentage) * length}
          transform={`rotate(${rotate} ${radius} ${radius})`}
        />
        {this.texts(radius, frontColor)}
      </Svg>
    );
  }

  private texts(radius: number, frontColor: string) {
    const {
      title,
      subTitle,
      titleFontSize = 20,
      bottomTitle,
      bottomTitleFrontColor = '#EAEAEA',
    } = this.props;
    if (!title) return null;
    const centred = { x: radius, textAnchor: 'middle', fontFamily: AppFonts.base.family } as const;
    const above = subTitle ? 16 : bottomTitle ? 10 : 5;
    return (
      <>
        {subTitle ? (
          <SvgText {...centred} y={radius + 16} fontSize={10} fontWeight="500" fill="#8f8f8f">
            {subTitle}
          </SvgText>
        ) : null}
        <SvgText
          {...centred}
          y={radius + titleFontSize - above}
          fontSize={titleFontSize}
          fontWeight="bold"
          fill={frontColor}
        >
          {title}
        </SvgText>
        {bottomTitle ? (
          <SvgText
            {...centred}
            y={subTitle ? radius - 30 : radius + 13}
            fontSize={subTitle ? 10 : 8}
            fill={bottomTitleFrontColor}
          >
            {bottomTitle}
          </SvgText>
        ) : null}
      </>
    );
  }
}
