/** Of what records and shows speech. */
export const colors = {
  good: '#66bb6a',
  medium: '#ffb300',
  bad: '#e53935',
  /** Nothing is known yet. */
  plain: '#777777',

  /** The sign on the record button, and the ring around it. */
  microphone: '#0d3a16',
  halo: '#e3f3e4',
  /** On the dark panel of a running recording. */
  live: '#fc5006',
  /** Keeps a white sign legible on a bright disc. */
  glow: 'rgba(0,0,0,0.6)',

  /** What was heard, character by character. */
  matched: '#0044fe',
  replaced: '#ff4b4c',
  inserted: '#ff8900',
  missing: '#e53935',
};
