/** Compares "2.0.10" with "2.0.9" part by part; of two equal beginnings the longer version is the newer. */
export function isVersionNewerThan(a: string | null | undefined, b: string | null | undefined): boolean {
  if (!a || !b) return false;
  const partsOfA = a.split('.');
  const partsOfB = b.split('.');
  for (const [index, part] of partsOfA.entries()) {
    const other = partsOfB[index];
    if (other === undefined) return true;
    const difference = Number.parseInt(part, 10) - Number.parseInt(other, 10);
    if (difference) return difference > 0;
  }
  return false;
}
