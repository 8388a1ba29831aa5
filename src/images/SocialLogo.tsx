import { Icon } from '#/platform/icons';

const logos = {
  WeChat: { name: 'logo-wechat', color: '#07c160' },
  Facebook: { name: 'logo-facebook', color: '#1877f2' },
  Google: { name: 'logo-google', color: '#ea4335' },
} as const;

/** The services whose accounts lead into the app, too. */
export type SocialPlatform = keyof typeof logos;
export const socialPlatforms = Object.keys(logos) as SocialPlatform[];

export const SocialLogo = ({ platform, size }: { platform: SocialPlatform; size: number }) => (
  <Icon {...logos[platform]} size={size} />
);
