import { serviceTime } from "@/renderer/platform/service-clock";

/** What couldn't leave for so long would read as if it had just been said, and the person may not mean it any more. */
export const LATE_MS = 3_600_000;

/** Tells how long ago something was, though the computer's clock may have been set since. */
export type Ages = Readonly<{
  /** The present moment. Any other, such as a stored one, is known by the computer's clock alone. */
  present(): Date;
  ageOf(moment: Date): number;
}>;

export function createAges(now: () => number): Ages {
  const serviceTimes = new WeakMap<Date, number>();
  return {
    present() {
      const moment = new Date(now());
      const time = serviceTime();
      if (time !== undefined) serviceTimes.set(moment, time);
      return moment;
    },
    ageOf(moment) {
      const [time, then] = [serviceTime(), serviceTimes.get(moment)];
      return time === undefined || then === undefined ? now() - moment.getTime() : time - then;
    },
  };
}
