import text from 'hanzi-writer/dist/hanzi-writer.min.js';

/** The text of the script that draws and judges strokes. It gives a web page the global `HanziWriter`. */
export const strokeLibrary = text;
