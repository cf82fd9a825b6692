/*
 * Lays out the typists' faces as circles in a square of fixed size. The number of people picks a
 * layout, whose spots are turned from centre offsets into top-left positions and filled with
 * people in the order given.
 */
import type { ThreadMember } from "@/renderer/chat/model/members";
import { CircleCluster, type ClusterCircle } from "@/renderer/design/foundation/avatars/circle-cluster";
import type { ThemeHue } from "@/renderer/platform/chat-colors";
import { AuthorFace } from "@/renderer/transcript/senders/author-face";
import styles from "./typing.module.css";

export type TypingPerson = Readonly<{ id: string; name: string; member?: ThreadMember }>;

type Props = Readonly<{ people: readonly TypingPerson[]; palette?: ThemeHue }>;

/** A circle's side, and how far its centre lies from the cluster's. */
type Spot = readonly [side: number, x: number, y: number];

const CLUSTER_PX = 46;
const MOST_FACES = 2;

/** For one typist, for two, and for more, where the third circle counts the rest. */
const LAYOUTS: readonly (readonly Spot[])[] = [
  [[30, 1, 8]],
  [
    [22, -7, -7],
    [18, 8, 9],
  ],
  [
    [20, -8, -8],
    [18, 12, 0],
    [16, -3, 12],
  ],
];

export function TypingFaces({ people, palette }: Props) {
  // Five people use the third layout, as three do. Nobody gives index -1, hence the fallback to no
  // circles.
  const spots = LAYOUTS[Math.min(people.length, LAYOUTS.length) - 1] ?? [];
  const circles = spots.map(([side, x, y], index): ClusterCircle => {
    // This corner would centre the circle. For the lone face it is (46 - 30) / 2 = 8, so the
    // offsets 1 and 8 put it at 9, 16, touching the bottom edge.
    const corner = (CLUSTER_PX - side) / 2;
    const place = { side, x: corner + x, y: corner + y };
    const person = index < MOST_FACES ? people[index] : undefined;
    // With five people the third circle counts 5 - 2 = 3.
    if (!person) return { ...place, key: "typing-more", count: people.length - MOST_FACES };
    const { id, member } = person;
    return {
      ...place,
      key: id,
      content: <AuthorFace author={id} person={member} size={side} palette={palette} isWorking />,
    };
  });
  return (
    <CircleCluster circles={circles} size={CLUSTER_PX} hasDisc={people.length > 1} className={styles.faces} />
  );
}
