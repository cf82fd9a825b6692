/** Says when it is time again: so often on average, however long the frames are. */
export function every(seconds: number): (time: number) => boolean {
  let last = Number.NEGATIVE_INFINITY;
  return (time) => {
    if (time - last < seconds) return false;
    last = Math.max(last + seconds, time - seconds);
    return true;
  };
}
