declare module 'hanzi-writer/dist/hanzi-writer.min.js' {
  const text: string;
  export default text;
}
