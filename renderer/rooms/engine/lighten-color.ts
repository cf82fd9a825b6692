import { Color } from "three";

const WHITE = new Color("#fff");

/** Mixed as light, which leaves it brighter than a mix of the texts would be. */
export function lightenColor(color: string, fraction = 0.35): string {
  return `#${new Color(color).lerp(WHITE, fraction).getHexString()}`;
}
