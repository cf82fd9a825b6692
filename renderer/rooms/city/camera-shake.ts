const MOST_PIXELS = 2;

export type CameraShake = Readonly<{
  /** Takes the place of a shake that still runs. */
  begin(pixels: number, seconds: number): void;
  frame(dt: number): void;
}>;

/** Moves the picture by whole art pixels, through `offset`. */
export function createCameraShake(offset: (across: number, up: number) => void): CameraShake {
  let pixels = 0;
  let left = 0;
  const jolt = () => Math.round((2 * Math.random() - 1) * pixels);
  return {
    begin(wanted, seconds) {
      pixels = Math.min(MOST_PIXELS, wanted);
      left = seconds;
    },
    frame(dt) {
      if (left <= 0) return;
      left -= dt;
      if (left > 0) offset(jolt(), jolt());
      else offset(0, 0);
    },
  };
}
