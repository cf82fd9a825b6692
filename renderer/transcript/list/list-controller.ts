import type { View } from "@/renderer/design/composites/layout/rows-in-view";
import { prefersReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import { createRideAnimator } from "@/renderer/transcript/motion/ride-animator";
import { haveSameKeys } from "@/renderer/transcript/motion/shared-keys";
import type { FirstSide } from "@/renderer/transcript/rich-text/first-side-context";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import { createDockRoom } from "./dock-room";
import { createDrawnWindow, type DrawnRows, NO_RANGE, rangeAround } from "./drawn-window";
import { createListSurface } from "./list-surface";
import { areJoined, isUnfinished, sinceUnfinished, unfinishedIdIn, upToUnfinished } from "./passed-before";
import { type Aim, anchorIn, END, type Frame, type Place, prepareMove, wantedTop } from "./reading-place";
import { markReadingPoint, type ReadingPoint } from "./reading-point";
import { createRowGeometry } from "./row-geometry";
import { lastMessageIdOf } from "./row-index-of-message";
import { isSameSight, keepSight, lookAt, type Sight } from "./sight";

export type ListStatus = Readonly<{
  isPlaced: boolean;
  isFollowing: boolean;
  /** Far enough from the end to offer the way back. */
  isAway: boolean;
  /** By hand. */
  hasScrolled: boolean;
  isNearStart: boolean;
  isNearEnd: boolean;
}>;

export type ListInputs = Readonly<{
  rows: readonly TranscriptRow[];
  insetTop: number;
  insetBottom: Observable<number>;
  /** The last row isn't the newest, so there is no end to follow. */
  isHistory: boolean;
  /** Whether somebody sees the list. */
  isInSight: Observable<boolean>;
}>;

export type ListController = ReturnType<typeof createListController>;

const AT_END_PX = 24;
const AWAY_PX = 100;
const BACK_PX = 40;
const NEAR_START_VIEWS = 4;
const LONGEST_GLIDE_VIEWS = 1.5;
/** How much of the margin around the view one frame draws, unless the view moves faster. */
const GROWTH_PX = 400;
/** How much of the clear view a key turns, so that the last lines stay in sight. */
const PAGE_SHARE = 7 / 8;
/** Whoever leaves sooner hasn't seen where a ride has led. */
const GLANCE_MS = 80;
/** Rows without height can take any number of rounds to fill the view, and React allows 50. */
const MOST_ROUNDS = 20;

/**
 * Decides which rows are drawn and where the list is scrolled to. Both follow from one `Place`: scrolling changes
 * the place, and after any other change `settle` puts it back where it was, before the browser paints.
 */
export function createListController(first: ListInputs, opening: Place, hasScrolled: boolean) {
  const geometry = createRowGeometry();
  const drawn = createDrawnWindow(geometry);
  const surface = createListSurface(() => settle());
  const ride = createRideAnimator();
  const dockRoom = createDockRoom(ride, () => update());
  const status = createObservableValue<ListStatus>({
    isPlaced: false,
    isFollowing: opening.kind === "end" && !first.isHistory,
    isAway: false,
    hasScrolled,
    isNearStart: false,
    isNearEnd: false,
  });

  const sight = createObservableValue<Sight | undefined>(undefined);

  let inputs = first;
  let place = opening;
  /** The list moves by itself, perhaps past what they haven't seen. */
  let isLed = true;
  /** Not by the person, since the list led them here. */
  let isAsLed = true;
  /** The answer that was being written at the last look. */
  let unfinishedId: string | undefined;
  /** The same, as the rows have it now. */
  let writtenId = unfinishedIdIn(first.rows);
  let wasInSight = first.isInSight.getSnapshot();
  let point: ReadingPoint | undefined;
  /** The anchor was chosen by estimates, or before a change, and is chosen again once the view is drawn. */
  let isRough = false;
  /** How far short of the end a follower has stopped. It stays so until something changes. */
  let slack = 0;
  let rideDirection = 1;
  /** Until somebody has had a moment to see where the ride has led. */
  let isRiding = false;
  let glance: number | undefined;
  /** The document as `settle` left it. `lead` and `head` lie above the rows, `tail` under them. */
  let page = { height: 0, insetBottom: 0, lead: 0, head: 0, tail: 0, length: 0, scrollTop: 0 };
  let committed = drawn.getSnapshot();
  let settlesOnCommit = true;
  let rounds = 0;
  let speed = 0;
  let isPainted = false;
  let frameRequest: number | undefined;
  geometry.setRows(first.rows);

  const frame = (): Frame => ({
    height: page.height,
    insetTop: inputs.insetTop,
    insetBottom: page.insetBottom,
  });
  const view = (): View => ({ top: page.scrollTop - page.lead - page.head, height: page.height });
  const endTop = () => geometry.topOf(geometry.rows().length) + page.tail + page.insetBottom - page.height;
  const toEnd = () => endTop() - view().top;
  const placeTop = () =>
    place.kind === "end"
      ? endTop() - slack
      : geometry.topOf(place.index) - wantedTop(place, geometry, frame());
  const clearView = (): View => ({
    top: view().top + inputs.insetTop,
    height: page.height - inputs.insetTop - page.insetBottom,
  });
  const reachable = (top: number) => Math.min(Math.max(top, -page.head), endTop());
  const wantedView = (): View => ({
    top: Math.min(reachable(placeTop()) - rideDirection * ride.remaining(), endTop()),
    height: page.height,
  });

  function report(changes: Partial<ListStatus> = {}) {
    const next = {
      ...status.getSnapshot(),
      isFollowing: place.kind === "end" && !inputs.isHistory,
      ...changes,
    };
    if (!haveSameMembers(next, status.getSnapshot())) status.set(next);
  }

  function goTo(next: Place) {
    ride.stop();
    rideDirection = 1;
    slack = 0;
    if (next.kind !== "anchor" || place.kind !== "anchor" || next.index !== place.index) point = undefined;
    place = next;
    isRough = next.kind === "anchor";
  }

  const stayHere = () =>
    goTo(page.height && geometry.rows().length ? anchorIn(geometry, view(), frame(), drawn.range()) : place);

  function followFromHere() {
    if (place.kind !== "end") goTo(END);
    slack = Math.max(0, toEnd() - ride.remaining());
  }

  function followIfAtEnd() {
    takeMovement();
    if (place.kind !== "anchor" || inputs.isHistory || toEnd() > AT_END_PX) return;
    followFromHere();
    report();
  }

  /** Before anything is measured again: the old geometry is what the person saw when they scrolled. */
  function takeMovement(): boolean {
    const now = surface.readView();
    if (!now) return false;
    const moved = now.scrollTop - page.scrollTop;
    const isPulledByResize = now.height > page.height && now.scrollTop >= page.length - now.height - 1;
    page.scrollTop = now.scrollTop;
    if (moved !== 0 && !isPulledByResize) {
      speed = Math.abs(moved);
      isAsLed = false;
      const isAtEnd = toEnd() <= AT_END_PX + (place.kind === "end" ? ride.remaining() : 0);
      if (isAtEnd && moved > (place.kind === "end" ? -1 : 0)) followFromHere();
      else stayHere();
      isRiding &&= ride.remaining() > 0;
    }
    page.height = now.height;
    return true;
  }

  /** Measures, and corrects the scroll position. It draws no rows, which a resize observer's callback mustn't. */
  function settle(): boolean {
    settlesOnCommit = committed !== drawn.getSnapshot();
    if (settlesOnCommit || !takeMovement()) return false;

    for (const { index, row } of committed.items) {
      const height = surface.readRow(row.key);
      if (height !== undefined) geometry.measure(index, height);
    }
    const follower = place.kind === "end" ? surface.scrollerRef.current : null;
    const insetBottom = dockRoom.measure(inputs.insetBottom.getSnapshot(), follower);
    page = { ...page, ...surface.readEnds(), insetBottom };
    const length = Math.max(page.height, page.head + endTop() + page.height);
    if (Math.abs(length - page.length) >= 0.5) slack = 0;
    if (place.kind === "anchor" && point) place = { ...place, top: place.top - point() };

    const scrollTop = page.head + wantedView().top;
    const lead = place.kind === "end" ? Math.max(0, -scrollTop) : Math.max(0, -page.head - endTop());
    page = { ...page, length, lead };
    page.scrollTop = surface.layOut({ ...page, scrollTop: Math.max(0, scrollTop) });

    const inView = rangeAround(geometry, view(), NO_RANGE, 0);
    if (inView.start >= drawn.range().start && inView.end <= drawn.range().end) arrive();
    if (rangeAround(geometry, view(), drawn.range(), GROWTH_PX) !== drawn.range()) requestFrame();
    return true;
  }

  /** All that is in view is drawn and measured. */
  function arrive() {
    const isHeld = "isHeld" in place && place.isHeld && !inputs.isInSight.getSnapshot();
    if ((place.kind === "aim" || place.kind === "turn") && !isHeld && ride.remaining() === 0) {
      const { kind, index } = place;
      if (toEnd() <= AT_END_PX) followFromHere();
      else goTo({ kind: "anchor", index, top: geometry.topOf(index) - view().top });
      isRough &&= kind === "turn";
      point = markPoint();
    }
    if (place.kind === "anchor" && Math.abs(placeTop() - view().top) > 1) {
      // The place can't be kept, since the list ends before it.
      if (placeTop() > endTop()) goTo(END);
      else isRough = true;
    }
    if (isRough || (place.kind === "end" && inputs.isHistory)) {
      stayHere();
      isRough = false;
      point = markPoint();
    }
    report({
      isPlaced: true,
      isAway: toEnd() > (status.getSnapshot().isAway ? BACK_PX : AWAY_PX),
      isNearStart: page.scrollTop <= NEAR_START_VIEWS * page.height,
      isNearEnd: toEnd() <= page.height,
    });
    look();
  }

  function look() {
    const before = sight.getSnapshot();
    // Nobody reads what only glides by.
    if (before && isRiding) {
      if (ride.remaining() === 0) glance ??= window.setTimeout(endRide, GLANCE_MS);
      if (isAsLed !== before.isAsLed) sight.set({ ...before, isAsLed });
      return;
    }
    const last = before && sinceUnfinished(before.passed, unfinishedId);
    const { inView } = lookAt(geometry, clearView(), undefined);
    const isApart = last === undefined || (isLed && !areJoined(last, inView));
    const now = lookAt(geometry, clearView(), isApart ? undefined : last);
    isLed &&= ride.remaining() > 0;

    const next = {
      ...{ ...now, isAsLed },
      passed: upToUnfinished(now.passed, geometry.rows(), writtenId),
      // A follower may have stopped a little short of it, and is led no further.
      isAtEnd: now.isAtEnd || (place.kind === "end" && !inputs.isHistory),
    };
    // With the end of an answer, what is in view may count as read.
    if (!before || writtenId !== unfinishedId || !isSameSight(next, before)) sight.set(next);
    unfinishedId = writtenId;
  }

  function endRide() {
    isRiding = false;
    requestFrame();
  }

  /** Whoever leaves an answer that is being written goes on where they stopped. */
  function holdIfLeft() {
    const isInSight = inputs.isInSight.getSnapshot();
    const hasLeft = wasInSight && !isInSight;
    wasInSight = isInSight;
    if (!hasLeft || place.kind !== "end" || inputs.isHistory) return;
    const index = geometry.rows().findLastIndex((row) => lastMessageIdOf(row) !== undefined);
    const row = geometry.rows()[index];
    if (!row || !(isUnfinished(row) || isAboutToAnswer(geometry.rows().at(-1)))) return;
    // The list goes on until the last line that they saw is in the middle.
    const { top, height } = clearView();
    lead(
      { kind: "turn", index, top: geometry.topOf(index) - top - height / 2 + inputs.insetTop, isHeld: true },
      false,
    );
  }

  function markPoint(): ReadingPoint | undefined {
    if (place.kind !== "anchor" || place.top >= inputs.insetTop) return undefined;
    const row = surface.rowElement(geometry.rows()[place.index]?.key ?? "");
    return row && markReadingPoint(row, row.getBoundingClientRect().top - place.top + inputs.insetTop);
  }

  function draw(growth = 0) {
    const before = drawn.getSnapshot();
    drawn.draw(page.height > 0 ? rangeAround(geometry, wantedView(), drawn.range(), growth) : NO_RANGE);
    if (drawn.getSnapshot() !== before) settlesOnCommit = true;
  }

  function update(growth = 0) {
    holdIfLeft();
    if (settle()) draw(growth);
  }

  function requestFrame() {
    frameRequest ??= requestAnimationFrame(() => {
      frameRequest = undefined;
      // The first frame shows only what is in view.
      const growth = isPainted ? Math.max(GROWTH_PX, speed < page.height ? 2 * speed : 0) : 0;
      isPainted = true;
      speed = 0;
      update(growth);
    });
  }

  function setRows(rows: readonly TranscriptRow[]) {
    if (haveSameKeys(geometry.rows(), rows)) {
      // A streamed delta. The resize observer measures its row, once a frame.
      geometry.setRows(rows);
      drawn.draw(drawn.range());
      writtenId = unfinishedIdIn(rows);
      if (writtenId !== unfinishedId) settlesOnCommit = true;
      return;
    }
    takeMovement();
    if (place.kind === "end" && !isRiding) isLed = true;
    // No row rides in then, to fill the dock's room.
    if (prefersReducedMotion()) dockRoom.stop();
    if (geometry.rows().length === 0) report({ isPlaced: false });
    const before = geometry.rows();
    const movePlace = prepareMove(place, geometry, drawn.range());
    const newIndexOf = geometry.setRows(rows);
    writtenId = unfinishedIdIn(rows);
    if (newIndexOf) {
      const last = sight.getSnapshot();
      if (last) sight.set(keepSight(last, before, rows));
      if (place.kind === "anchor" && newIndexOf(place.index) < 0) [point, isRough] = [undefined, true];
      place = movePlace(newIndexOf);
      drawn.move(newIndexOf);
    }
    draw();
  }

  function addRide(key: string, distance: number): Promise<void> {
    const scroller = surface.scrollerRef.current;
    if (!scroller) return Promise.resolve();
    const step = () => {
      update();
      return place.kind !== "anchor";
    };
    isRiding = true;
    clearTimeout(glance);
    glance = undefined;
    return ride.add(key, distance, scroller, step).then(requestFrame);
  }

  /** From far away only the last stretch glides: the rows between would be a blur, and costly to draw. */
  function moveTo(next: Place, glides: boolean, leads = false) {
    takeMovement();
    isLed = leads;
    isAsLed = leads;
    goTo(next);
    const distance = reachable(placeTop()) - view().top;
    if (glides && Math.abs(distance) >= 1) {
      rideDirection = Math.sign(distance);
      void addRide(
        "",
        Math.abs(distance) <= page.height * LONGEST_GLIDE_VIEWS ? Math.abs(distance) : page.height / 3,
      );
    }
    report();
    update();
  }

  const lead = (next: Place, glides: boolean) => moveTo(next, glides, true);

  return {
    status: status as Observable<ListStatus>,
    drawn,
    geometry,
    surface,
    /** What the view, if it shows the row, has of it. */
    firstSideOf(key: string): FirstSide {
      const index = drawn.getSnapshot().items.find(({ row }) => row.key === key)?.index ?? 0;
      if (place.kind === "aim" && place.spotTop && place.index === index) return "spot";
      return geometry.topOf(index) < wantedView().top ? "end" : "start";
    },
    /** Where the person reads, as an index of the rows. Nothing while they follow the end. */
    readingIndex: () => (place.kind === "end" ? undefined : place.index),
    /** The part of the rows that neither header nor dock covers. */
    clearView,
    sight: sight as Observable<Sight | undefined>,
    /** For a scroll event. */
    update: () => update(),
    /** For a change of size that no observed element shows. */
    settle: () => void settle(),
    setInputs(next: ListInputs) {
      const before = inputs;
      inputs = next;
      setRows(next.rows);
      if (before.isHistory && !next.isHistory) followIfAtEnd();
      const others = ["isHistory", "insetBottom", "isInSight"] as const;
      if (others.some((name) => next[name] !== before[name])) update();
    },
    /** The document now holds these rows. */
    didDraw(rows: DrawnRows) {
      committed = rows;
      if (settlesOnCommit && settle() && ++rounds < MOST_ROUNDS) draw();
      if (!settlesOnCommit) rounds = 0;
    },
    stop() {
      ride.stop();
      dockRoom.stop();
      clearTimeout(glance);
      if (frameRequest !== undefined) cancelAnimationFrame(frameRequest);
      glance = frameRequest = undefined;
    },
    noteHandScroll: () => report({ hasScrolled: true }),
    unfollow() {
      takeMovement();
      if (place.kind !== "anchor") stayHere();
      report();
      update();
    },
    followIfAtEnd,
    /** What begins at this row hasn't been seen, and the list follows its end only as far as the row stays in view. */
    holdAt(index: number) {
      takeMovement();
      if (place.kind !== "end" || inputs.isHistory) return;
      lead({ kind: "aim", index, align: "start", isHeld: true }, false);
    },
    /** A new row has made the list longer by `distance`, and a follower is carried there. */
    rideToEnd(rowKey: string, distance: number): Promise<void> {
      const index = drawn.getSnapshot().items.find(({ row }) => row.key === rowKey)?.index ?? 0;
      // Of many that came at once, some are drawn only when the view has passed them.
      if (place.kind !== "end" || geometry.topOf(index + 1) <= view().top) return Promise.resolve();
      const longest = page.height * LONGEST_GLIDE_VIEWS - ride.remaining();
      return addRide(rowKey, Math.min(dockRoom.fill(distance), longest));
    },
    goToStart: () =>
      moveTo(geometry.rows().length ? { kind: "anchor", index: 0, top: page.head } : END, false),
    /** By the person themselves, who sees that they pass the rows between. */
    goToEnd: () => moveTo(END, false),
    leadToEnd: (glides: boolean) => lead(END, glides),
    center: (index: number, glides: boolean, spotTop?: Aim["spotTop"]) =>
      lead({ kind: "aim", index, align: "center", spotTop }, glides),
    /** With the row's top, or the spot in it, as far under the header. */
    standAt(index: number, top: number, spotTop?: Aim["spotTop"]) {
      const anchor: Place = { kind: "anchor", index, top: inputs.insetTop + top };
      lead(spotTop ? { kind: "aim", index, align: "start", spotTop, top } : anchor, false);
    },
    /** The browser's own glide drops the next press in the frame in which it ends, or in which a row is measured. */
    turnPage(direction: 1 | -1, glides: boolean) {
      takeMovement();
      const from = ride.remaining() > 0 ? reachable(placeTop()) : view().top;
      const clear = page.height - inputs.insetTop - page.insetBottom;
      const to = reachable(from + direction * clear * PAGE_SHARE);
      const { index } = anchorIn(geometry, view(), frame(), drawn.range());
      moveTo({ kind: "turn", index, top: geometry.topOf(index) - to }, glides);
    },
    /** Scrolls no further than it takes to have the row clear of header and dock. */
    reveal(index: number) {
      takeMovement();
      const top = geometry.topOf(index) - view().top;
      const isCovered = top + geometry.heightOf(index) > page.height - page.insetBottom;
      if (top < inputs.insetTop) moveTo({ kind: "aim", index, align: "start" }, false);
      else if (isCovered) moveTo({ kind: "aim", index, align: "end" }, false);
    },
  };
}

/** What the assistant is at may have no row yet. */
function isAboutToAnswer(row: TranscriptRow | undefined): boolean {
  return (
    row?.kind === "working" || (row?.kind === "typing" && row.typists.some(({ kind }) => kind === "vesk"))
  );
}
