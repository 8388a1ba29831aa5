export const createVideoPlayer = (url: string) => phone && new phone.VideoPlayer(url);
export const VideoView = () => null;
