type Situation = {
  /** Whether work may be queued on the device. */
  mayQueue: boolean;
  isConnected: boolean;
  /** Whether the service's own answer is wanted if it can be had: for spoken units and for the whole homework. */
  asksService: boolean;
  /** Whether the work that this one builds on has arrived. */
  isDone: boolean;
};

/** How a result or a completion reaches the service: at once, through the queue, or not before the work it builds on. */
export function wayToService({ mayQueue, isConnected, asksService, isDone }: Situation) {
  const needsDone = !mayQueue || (asksService && isConnected);
  if (needsDone && !isDone) return 'wait';
  return asksService && isConnected ? 'direct' : 'queued';
}
