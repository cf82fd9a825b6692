/*
 * Lays out the people on stage as a grid, as a pair with one large and one small tile, or as one
 * tile alone. The measured size of the space goes through galleryArrangement, and the resulting
 * columns and diameter reach the stylesheet as custom properties and the tiles as props. The
 * parent owns which tile is focused, while the swap of a pair is kept here. useRegroup gets the
 * shown people with their keys and a name for the layout, and hands back the tiles that have left,
 * which stay in a second list until they report that they are gone.
 */
import { type CSSProperties, useState } from "react";
import { type LeavingTile as Departure, useRegroup } from "@/renderer/calls/controls/use-regroup";
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { callPersonNote, peopleOnStage } from "@/renderer/calls/screen/people/call-people";
import type { FocusedTile } from "@/renderer/calls/screen/use-call-room";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import type { Person } from "@/renderer/platform/people/person";
import styles from "./call-gallery.module.css";
import {
  DETAILED_FOOT,
  even,
  galleryArrangement,
  SMALLEST_TILE,
  TILE_FOOT,
  TILE_GAP,
} from "./gallery-arrangement";
import { LeavingTile } from "./leaving-tile";
import { PersonTile } from "./person-tile";
import { useCalledPerson } from "./use-called-person";
import { type ElementSize, useElementSize } from "./use-element-size";

type Props = Readonly<{
  state: GroupCallState;
  /** Whom a call between two is for. */
  callee?: Person | undefined;
  /**
   * If its id belongs to nobody on stage, everybody is shown. onFocus gets undefined to return to
   * that.
   */
  focused: FocusedTile | undefined;
  onFocus(focused: FocusedTile | undefined): void;
  onStopSharing(): void;
}>;

/**
 * A preview is 28% of the large tile, so this limit is reached at a diameter of about 514 pixels.
 */
const LARGEST_PREVIEW = 144;
/** Nobody needs to see themselves large while they wait for the others. */
const LARGEST_SELF = 280;
/** What the controls under a tile take that is shown alone. */
const FOCUS_ACTIONS = 38;

/** Everybody on stage. One of them can be shown alone, and two share the room as on the phone. */
export function CallGallery({ state, callee, focused, onFocus, onStopSharing }: Props) {
  // Kept as state and not as a ref, so that the element's arrival renders again and useElementSize
  // gets it.
  const [space, setSpace] = useState<HTMLElement | null>(null);
  const size = useElementSize(space);
  const { people, called, keyOf } = useCalledPerson(peopleOnStage(state), state.ringing, callee);
  const alone = people.find(({ id }) => id === focused?.id);
  const shown = alone ? [alone] : people;
  const [isSwapped, setSwapped] = useState(false);
  const isPair = !alone && isPairOf(people);
  // React answers a state set while rendering by rendering again at once. Without this, a swap
  // would outlive its pair and the next pair would start swapped. The condition is false the
  // second time, so it can't loop.
  if (isSwapped && !isPair) setSwapped(false);

  // The swap is part of the name, as it changes the arrangement while the people stay the same.
  // DepartedTile compares the name with a person's id.
  const layout = alone?.id ?? (isPair ? `pair-${isSwapped}` : "gallery");
  const { containerRef, leaving, gone } = useRegroup({ items: shown, keyOf, layout });

  // A space lower than the actions gives a height of 0 and not a negative one, and
  // galleryArrangement then falls back to its smallest tile.
  const area = alone ? { ...size, height: Math.max(0, size.height - FOCUS_ACTIONS) } : size;
  const foot = footOf(shown);
  // A pair is measured as one tile, because the preview takes no share of the space.
  const { columns, ...arrangement } = galleryArrangement(isPair ? 1 : shown.length, area, foot);
  const isWaiting = people.length === 1 && people.every(({ isLocal }) => isLocal);
  const diameter = isWaiting ? Math.min(LARGEST_SELF, arrangement.diameter) : arrangement.diameter;
  // A diameter of 400 gives 112, one of 280 gives 78.4 and is raised to 80, and one of 600 gives
  // 168 and is cut to 144.
  const preview = even(Math.min(LARGEST_PREVIEW, Math.max(SMALLEST_TILE, 0.28 * diameter)));
  // One person with neither camera nor screen is enough to make every camera tile a circle, so
  // that the shapes match.
  const round = people.some(({ screen, video }) => !screen && !video);
  const lastRow = shown.length % columns;

  // PersonTile is memoised, and a handler that was new in each render would have every tile drawn
  // again.
  const select = useStableCallback(({ id, screen }: CallParticipant) =>
    onFocus(alone ? undefined : { id, screenId: screen?.id }),
  );
  const swap = useStableCallback(() => setSwapped(!isSwapped));
  const stopSharing = useStableCallback(onStopSharing);

  return (
    <div className={styles.gallery}>
      <div ref={setSpace} className={styles.space}>
        <ul
          ref={containerRef}
          className={styles.tiles}
          data-layout={alone ? "alone" : isPair ? "pair" : "grid"}
          style={
            {
              "--columns": columns,
              "--tile": `${diameter}px`,
              "--preview": `${preview}px`,
              "--gap": `${TILE_GAP}px`,
              "--foot": `${foot}px`,
            } as CSSProperties
          }
        >
          {shown.map((person, place) => {
            const { isLocal, screen } = person;
            const key = keyOf(person);
            // Unswapped, the local tile is the small one (true !== false). Swapped, it is the
            // other person's (false !== true).
            const isPreview = isPair && isLocal !== isSwapped;
            // The tiles of a pair swap instead of being selected.
            const isSelectable = !isPair && !isWaiting && person !== called && !(isLocal && screen);
            return (
              <li
                key={key}
                data-regroup-key={key}
                data-preview={isPreview || undefined}
                data-called={person === called || undefined}
                className={styles.item}
                // The last row stands in the middle.
                style={
                  lastRow > 0 && place === shown.length - lastRow
                    ? { gridColumnStart: columns - lastRow + 1 }
                    : undefined
                }
              >
                <PersonTile
                  person={person}
                  diameter={isPreview ? preview : diameter}
                  {...(screen && screenRoomIn(area, foot))}
                  round={round}
                  focused={alone !== undefined}
                  preview={isPreview}
                  onSelect={isSelectable ? select : undefined}
                  onSwap={isPair ? swap : undefined}
                  onStopSharing={isLocal && screen ? stopSharing : undefined}
                />
              </li>
            );
          })}
        </ul>
        <ul aria-hidden="true" className={styles.leaving}>
          {leaving.map((tile) => (
            <LeavingTile
              key={tile.key}
              rect={tile.rect}
              duration={tile.duration}
              onGone={() => gone(tile.key)}
            >
              <DepartedTile tile={tile} round={round} />
            </LeavingTile>
          ))}
        </ul>
      </div>
    </div>
  );
}

type DepartedProps = Readonly<{ tile: Departure<CallParticipant>; round: boolean }>;

/** As it was when it was last shown. */
function DepartedTile({ tile: { item, rect, layout }, round }: DepartedProps) {
  // The layout bears a person's id only while that person is shown alone.
  const wasAlone = layout === item.id;
  const height = rect.height - (wasAlone ? FOCUS_ACTIONS : 0);
  // galleryArrangement takes one gap off the width of a single column, so it is added here first.
  // A tile 200 wide and 228 high with a plain foot gives 224 - 24 = 200 across and 228 - 28 = 200
  // down, its old diameter.
  const room = { width: rect.width + TILE_GAP, height };
  const foot = footOf([item]);
  return (
    <PersonTile
      person={item}
      diameter={galleryArrangement(1, room, foot).diameter}
      {...(item.screen && screenRoomIn(room, foot))}
      round={round}
      focused={wasAlone}
    />
  );
}

/** This device and somebody else, who have nothing to show but their faces. */
function isPairOf(people: readonly CallParticipant[]): boolean {
  // With two people of whom one is not local, the remaining one must be this device.
  const others = people.filter(({ isLocal }) => !isLocal);
  return (
    people.length === 2 &&
    others.length === 1 &&
    others.every(({ isOtherDevice }) => !isOtherDevice) &&
    people.every(({ screen }) => !screen)
  );
}

/** A guest or a person's other device says below the name that it is one. */
function footOf(people: readonly CallParticipant[]): number {
  return people.some((person) => callPersonNote(person)) ? DETAILED_FOOT : TILE_FOOT;
}

/**
 * The room is spread into two number props, which the memo of PersonTile compares by value. An
 * object would be new each time.
 */
function screenRoomIn({ width, height }: ElementSize, foot: number) {
  return { screenRoomWidth: width, screenRoomHeight: Math.max(0, height - foot) };
}
