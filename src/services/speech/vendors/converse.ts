import { findWay, lostLine } from './exchange';

/** How a line is closed that broke. */
const BROKEN = 1006;
/** For Android a line that is closed without a code is broken, too. Only its words tell. */
const WITHOUT_CODE = 'Code 1005';
/** Some services break down when speech reaches them much faster than it was spoken. */
const PACE = 40;

/**
 * Sends messages over a line, one after the other, and gives the answers. They end with the last one, or when the
 * service closes the line after it has heard everything.
 */
export function converse<Answer>(
  address: string,
  messages: (string | Uint8Array)[],
  isLast: (answer: Answer) => boolean,
): Promise<Answer[]> {
  return new Promise((resolve, reject) => {
    const answers: Answer[] = [];
    const line = new WebSocket(findWay(address));
    let sent = 0;
    const send = () => {
      const message = messages[sent];
      if (message === undefined) return clearInterval(timer);
      line.send(message as string);
      sent += 1;
    };
    let timer: ReturnType<typeof setInterval>;
    line.onopen = () => {
      timer = setInterval(send, PACE);
      send();
    };
    line.onmessage = ({ data }) => {
      try {
        const answer = JSON.parse(String(data)) as Answer;
        answers.push(answer);
        if (!isLast(answer)) return;
        resolve(answers);
      } catch (error) {
        reject(error);
      }
      line.close();
    };
    line.onclose = ({ code, reason }) => {
      clearInterval(timer);
      const isBroken = code === BROKEN && !reason?.includes(WITHOUT_CODE);
      if (sent === messages.length && !isBroken) resolve(answers);
      else reject(lostLine());
    };
  });
}
