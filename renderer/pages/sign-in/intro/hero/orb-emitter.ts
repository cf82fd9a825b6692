import { easeInOut } from "./ease-in-out";

/** The square of the page in which orbs rise. They leave it at its top and sides. */
export type OrbField = Readonly<{ size: number; left: number; top: number }>;

/** A square picture, by its centre, and its place in the list of pictures. */
export type PlacedOrb = Readonly<{ x: number; y: number; size: number; image: number }>;

export type OrbEmitter = Readonly<{
  /** Whether it needs frames. */
  moving: boolean;
  /** Lets its time go on. New orbs rise only while it emits. */
  advance(seconds: number, emits: boolean): void;
  /** A quick start, for a page that has just come into sight. */
  burst(): void;
  /** From the youngest to the oldest, which rise in front. */
  place(field: OrbField): PlacedOrb[];
}>;

/** Its start is in shares of the field. */
type Particle = Readonly<{ born: number; duration: number; x: number; y: number; image: number }>;

const PAUSE_S = 0.06;
const BURST_S = 0.1;
const ORB_SIZE = 100;
/** Of its duration, by when it has left the window. */
const LIFE = 1.25;

const STILL_FRAMES = 60;
const STILL_FRAMES_A_SECOND = 15;

export function createOrbEmitter(pictureCount: number, random = Math.random): OrbEmitter {
  let particles: readonly Particle[] = [];
  let clock = 0;
  let lastEmission = Number.NEGATIVE_INFINITY;
  let burstEnd = 0;
  let emitted = 0;

  /** Around the lens, in a triangle that stands on its tip. */
  function emit(): void {
    const y = 0.5 + random() * 0.5;
    const edge = 0.5 + (y - 1) * 0.9;
    const x = edge + random() * (1 - 2 * edge);
    const particle = { born: clock, duration: 2 + random() * 4, x, y, image: emitted % pictureCount };
    particles = [...particles, particle];
    lastEmission = clock;
    emitted++;
  }

  return {
    moving: true,
    advance(seconds, emits) {
      clock += seconds;
      if (emits && (clock - lastEmission > PAUSE_S || clock < burstEnd)) emit();
      particles = particles.filter(({ born, duration }) => clock - born < LIFE * duration);
    },
    burst() {
      burstEnd = clock + BURST_S;
    },
    place: ({ size, left, top }) =>
      particles
        .map(({ born, duration, x, y, image }) => {
          const age = (clock - born) / duration;
          const way = age ** 3;
          return {
            x: left + (x + (2 * x - 1) * way) * size,
            y: top + (y - way) * size,
            size: ORB_SIZE * easeInOut(age),
            image,
          };
        })
        .filter((orb) => orb.size > 0)
        .reverse(),
  };
}

/** What four seconds have left in the air, for whom nothing may move. */
export function createStillOrbEmitter(pictureCount: number, random = Math.random): OrbEmitter {
  const { advance, place } = createOrbEmitter(pictureCount, random);
  for (let frame = 0; frame < STILL_FRAMES; frame++) advance(1 / STILL_FRAMES_A_SECOND, true);
  return { moving: false, advance() {}, burst() {}, place };
}
