/*
 * Renders the buttons behind a displaced row, one for each side that has a description. Each is
 * handed to the swipe through a ref, by which its width and icon are styled from outside React,
 * and a click goes back to the swipe as an act on that side.
 */
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./swipe-action-buttons.module.css";
import { LEADING, TRAILING } from "./swipe-rules";
import type { ThreadSwipe } from "./use-thread-swipe";

type Props = Readonly<{ swipe: ThreadSwipe; busy: boolean }>;

/** What a swiped row uncovers. Behind a row at rest there is nothing. */
export function SwipeActionButtons({ swipe, busy }: Props) {
  if (!swipe.isDisplaced) return null;
  return (
    <>
      <SwipeActionButton swipe={swipe} busy={busy} name="leading" />
      <SwipeActionButton swipe={swipe} busy={busy} name="trailing" />
    </>
  );
}

function SwipeActionButton({ swipe, busy, name }: Props & Readonly<{ name: keyof ThreadSwipe["sides"] }>) {
  const description = swipe.sides[name];
  if (!description) return null;
  const side = name === "leading" ? LEADING : TRAILING;
  // Both buttons are mounted while the row merely moves, but only the side that has come to rest
  // open can be focused, announced or pressed.
  const isOpen = swipe.open === side;
  return (
    <button
      ref={swipe[name]}
      type="button"
      className={classNames(styles.button, styles[name], FOCUS_RINGS.inside)}
      aria-label={description.label}
      aria-hidden={!isOpen}
      tabIndex={isOpen ? 0 : -1}
      disabled={!isOpen || busy}
      onClick={() => swipe.act(side)}
    >
      <span className={styles.icon}>
        <description.Icon size={20} />
      </span>
    </button>
  );
}
