// Makes the signals before a turn, "listen" and "speak", and the tones for a right and a wrong line.
// Run it from the project's folder: `node scripts/makeSignals.mjs`.
import { writeFileSync } from 'node:fs';

const RATE = 16_000;
/** Well below a voice. */
const LOUDNESS = 0.14;
/** Without it a tone begins and ends with a click. */
const SOFT_EDGE = 0.02;

/** The tones of a signal: how high, and for how many seconds. */
const SIGNALS = {
  'beep-robot': [[523, 0.15]],
  'beep-user': [
    [659, 0.1],
    [880, 0.1],
  ],
  'beep-success': [[1047, 0.12]],
  'beep-failure': [[196, 0.18]],
};

const tone = ([height, time]) =>
  Array.from({ length: time * RATE }, (_, place) => {
    const now = place / RATE;
    const edge = Math.min(1, now / SOFT_EDGE, (time - now) / SOFT_EDGE);
    return LOUDNESS * edge * Math.sin(2 * Math.PI * height * now);
  });

function toWav(samples) {
  const file = Buffer.alloc(44 + 2 * samples.length);
  file.write('RIFF');
  file.writeUInt32LE(file.length - 8, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(RATE, 24);
  file.writeUInt32LE(2 * RATE, 28);
  file.writeUInt16LE(2, 32);
  file.writeUInt16LE(16, 34);
  file.write('data', 36);
  file.writeUInt32LE(2 * samples.length, 40);
  for (const [place, sample] of samples.entries())
    file.writeInt16LE(Math.round(32_767 * sample), 44 + 2 * place);
  return file;
}

for (const [name, tones] of Object.entries(SIGNALS))
  writeFileSync(`src/audio/homework/${name}.wav`, toWav(tones.flatMap(tone)));
