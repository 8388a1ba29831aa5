// Lets the app import the stroke library as text: it runs in web pages of its own, not in the app.
const expo = require('@expo/metro-config/babel-transformer');

const isText = (filename) => filename.endsWith('hanzi-writer.min.js');

exports.transform = ({ src, ...file }) =>
  expo.transform({ ...file, src: isText(file.filename) ? `export default ${JSON.stringify(src)}` : src });
exports.getCacheKey = expo.getCacheKey;
