export { unzip } from '#/platform/zip/index.web';
