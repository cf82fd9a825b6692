import type { ReactNode } from "react";
import { Avatar, type AvatarEdge } from "./avatar";
import styles from "./circles.module.css";
import { CountCircle } from "./count-circle";

export type GroupPerson = Readonly<{ id: string; src?: string | null; name: string }>;

type Props = Readonly<{
  people: readonly GroupPerson[];
  /** The side of the square, or the height of the row. */
  size: number;
  /** `lead` makes the first face larger; without a layout the faces are equal. */
  layout?: "lead" | "row";
  avatarEdge?: AvatarEdge;
  /** The group's colour, for the circle that counts the rest. */
  tint?: string | null;
  orb?(size: number): ReactNode;
  /** The orb's place among the faces. */
  orbAt?: number;
}>;

/** As shares of `size`: the circle's side, and its top inline-start corner. */
type Spot = readonly [side: number, x: number, y: number];

// For each layout, the spots of one circle, of two, and so on.
const SPOTS: Record<"lead" | "equal" | "row", readonly (readonly Spot[])[]> = {
  lead: [
    [[1, 0, 0]],
    [
      [0.65, 0, 0],
      [0.53, 0.47, 0.47],
    ],
    [
      [0.53, 0, 0],
      [0.47, 0.53, 0.21],
      [0.42, 0.13, 0.53],
    ],
  ],
  equal: [
    [[1, 0, 0]],
    [
      [0.57, 0, 0],
      [0.57, 0.43, 0.43],
    ],
    [
      [0.48, 0.26, 0.03],
      [0.48, 0, 0.48],
      [0.48, 0.52, 0.48],
    ],
    [
      [0.48, 0, 0],
      [0.48, 0.52, 0],
      [0.48, 0, 0.52],
      [0.48, 0.52, 0.52],
    ],
  ],
  row: [1, 2, 3, 4, 5].map((length) => Array.from({ length }, (_, index) => [1, index * 0.75, 0])),
};

/** Several faces as one picture, and the group's orb among them. Decorative: the caller names the group. */
export function PeopleGroup({ people, size, layout, avatarEdge, tint, orb, orbAt = 0 }: Props) {
  const arrangements = SPOTS[layout ?? "equal"];
  const total = people.length + (orb ? 1 : 0);
  const spots = arrangements[Math.min(total, arrangements.length) - 1] ?? [];
  const shown = total > spots.length ? spots.length - 1 : total;

  // In a row, the next face would cover half of a second initial.
  const nameInFace = (name: string) => (layout === "row" ? name.trim().replace(/\s.*/s, "") : name);

  const circles: { key: string; draw(side: number): ReactNode }[] = people
    .slice(0, orb ? shown - 1 : shown)
    .map(({ id, src, name }) => ({
      key: `person ${id}`,
      draw: (side) => (
        <Avatar src={src} name={nameInFace(name)} seed={id} size={side} edge={avatarEdge} hasShadow={false} />
      ),
    }));
  if (orb) circles.splice(orbAt, 0, { key: "orb", draw: orb });
  if (shown < total) {
    circles.push({
      key: "count",
      draw: (side) => <CountCircle count={total - shown} side={side} tint={tint} />,
    });
  }

  const width = Math.max(1, ...spots.map(([side, x]) => side + x));
  return (
    <span
      aria-hidden="true"
      data-layout={layout}
      className={styles.frame}
      style={{ inlineSize: width * size, blockSize: size }}
    >
      {spots.map(([share, x, y], index) => {
        const side = Math.round(share * size);
        return (
          <span
            key={circles[index]?.key}
            className={styles.circle}
            style={{
              inlineSize: side,
              blockSize: side,
              insetInlineStart: x * size,
              insetBlockStart: y * size,
            }}
          >
            {circles[index]?.draw(side)}
          </span>
        );
      })}
    </span>
  );
}
