import {
  type Ref,
  use,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from "react";
import type { ThreadAppearance } from "@/renderer/chat/model/thread";
import { useForwarding } from "@/renderer/design/foundation/hooks/use-forwarding";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { prefersReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { CompactMessagesContext } from "@/renderer/platform/settings/compact-messages-context";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { themeAppearanceStyle } from "./bubbles/theme-appearance";
import { FindContext, type FindState, useFindHighlightRegistry } from "./find/find-highlights";
import { FloatingDayLabel } from "./list/floating-day-label";
import { NewerEdgeLine, OlderEdgeLine } from "./list/list-edges";
import { ListScroller } from "./list/list-scroller";
import { MessageAnnouncer } from "./list/message-announcer";
import { type MessagePlace, placeIn } from "./list/message-place";
import { ReturnControl, type WayBack } from "./list/return-control";
import { lastMessageIdOf } from "./list/row-index-of-message";
import type { Sight } from "./list/sight";
import styles from "./list/transcript-list.module.css";
import { useList } from "./list/use-list";
import type { Paging } from "./list/use-paging";
import { type ShowOptions, useShownMessage } from "./list/use-shown-message";
import { useStableActions } from "./list/use-stable-actions";
import type { Departures } from "./motion/departures";
import { createLastDots, LastDotsContext } from "./motion/row-contexts";
import { useLeavingBubbleBursts } from "./motion/use-leaving-bubble-bursts";
import { OwnJoinLine } from "./notices/notice-row";
import { type AskMode, SelectionAsk } from "./selection/selection-ask";
import { useSelectedText } from "./selection/use-selected-text";
import { type ThreadPeople, ThreadPeopleContext } from "./senders/thread-people";
import { useLiveMemberStatuses } from "./senders/use-live-member-statuses";
import type { TranscriptActions } from "./transcript-actions";
import {
  HoldStillContext,
  JoinAccessContext,
  ShowMessageContext,
  ShownMessageContext,
} from "./transcript-contexts";

export type TranscriptHandle = Readonly<{
  returnToEnd(): void;
  /** False when no row has the message. */
  show(messageId: string, options?: ShowOptions): boolean;
  /** Goes to the first row from this message on, which may have none itself. False when there is no such row. */
  showFrom(messageId: string): boolean;
  /** From here on nobody has seen what comes, which carries the list on only as long as this stays in view. */
  holdAt(messageId: string): void;
  /** Focuses the message that Tab would reach, or the list itself when there is none. */
  focus(): void;
  /** Where the person reads. Nothing while they follow the end, unless they `leave` in the middle of an answer. */
  place(leaves?: boolean): MessagePlace | undefined;
}>;

export type TranscriptProps = Paging &
  Readonly<{
    ref?: Ref<TranscriptHandle>;
    /** What “Today” means. */
    now: Date | number;
    people: ThreadPeople;
    actions: TranscriptActions;
    find?: FindState;
    appearance?: ThreadAppearance;
    /** How much the header covers, and the dock. */
    insetTop?: number;
    insetBottom?: Observable<number>;
    /** A message to open on, or to move to. */
    focusMessageId?: string;
    marksFocus?: boolean;
    /** Where it was read before, and belongs again instead of in the middle of the view. */
    focusPlace?: MessagePlace;
    /** Rather than at the first unread message. */
    opensAtEnd?: boolean;
    /** Where what is unread begins. What comes while nobody sees the list doesn't carry it on from there. */
    unreadId?: string;
    isInSight?: Observable<boolean>;
    /** What a person can do with a text that they select. */
    ask?: AskMode;
    departures?: Departures;
    fadesIn?: boolean;
    /** For a quoted message. Without it, the list shows those that it has. */
    onOpenMessage?(messageId: string): void;
    /** Where the button over the list leads, if not to the newest message. */
    wayBack?: WayBack;
    /** That button was pressed. Without it, the list goes to its newest message. */
    onReturn?(): void;
    onShown?(): void;
    onPlaced?(): void;
    /** Hears whether the end of the last row is in view, or nearly. */
    onNewestInViewChange?(isInView: boolean): void;
    /** Hears what is in view, and nothing once the list is gone. The same function for the list's whole life. */
    onSight?: (sight: Sight | undefined) => void;
    /** Hears the text that is selected in the list. The same function, for as long as it is to hear of it. */
    onSelectionChange?: (text: string | undefined) => void;
    /** Escape was pressed in the list. */
    onLeave?(): void;
  }>;

/** The line that says “New messages” stands above them. */
const DIVIDER_PX = 48;
const NO_INSET: Observable<number> = createObservableValue(0);
const ALWAYS: Observable<boolean> = createObservableValue(true);

/** A conversation's rows, filling its positioned parent. It opens once: mount a new one to open elsewhere. */
export function Transcript(props: TranscriptProps) {
  const { rows, newer, onRetryPast, insetTop = 0, insetBottom = NO_INSET, marksFocus = true } = props;
  const { isInSight = ALWAYS } = props;
  const now = Number(props.now);
  const isCompact = use(CompactMessagesContext);
  const { list, status, motion } = useList({ ...props, insetTop, insetBottom, isInSight });
  const { shown, show } = useShownMessage(
    list,
    motion.rows,
    props.focusMessageId,
    marksFocus,
    props.focusPlace,
  );
  const actions = useStableActions(props.actions);
  const people = useLivePeople(props.people);
  const find = useFindHighlightRegistry(props.find);
  const [lastDots] = useState(createLastDots);
  const [fadesIn] = useState(props.fadesIn);
  const focusRef = useRef<() => void>(null);
  const paneRef = useRef<HTMLDivElement>(null);
  const burstsRef = useRef<HTMLDivElement>(null);
  const popRow = useLeavingBubbleBursts(burstsRef, rows, props.departures);
  useSelectedText(paneRef, props.onSelectionChange);
  const showsBeginning = !(props.hasOlder || props.isLoadingOlder || onRetryPast);
  const offersJoinAccess = Boolean(use(JoinAccessContext)) && showsBeginning;
  const lacksOwnJoin = offersJoinAccess && !rows.some((row) => row.kind === "systemNotice" && row.ownJoin);

  const openMessage = useStableCallback((messageId: string) =>
    props.onOpenMessage ? props.onOpenMessage(messageId) : void show(messageId),
  );
  const focusScroller = () => list.surface.scrollerRef.current?.focus({ preventScroll: true });
  const returnToEnd = useStableCallback(() => {
    if (newer) return newer.openLatest();
    list.noteHandScroll();
    list.leadToEnd(!prefersReducedMotion());
  });
  const onReturn = useStableCallback((takesFocus: boolean) => {
    if (takesFocus) focusScroller();
    if (props.onReturn) props.onReturn();
    else returnToEnd();
  });
  const firstRowFrom = useStableCallback((messageId: string) =>
    list.geometry.rows().findIndex((row) => (lastMessageIdOf(row) ?? "") >= messageId),
  );
  useImperativeHandle(
    props.ref,
    () => ({
      show,
      showFrom(messageId) {
        const index = firstRowFrom(messageId);
        if (index >= 0) list.standAt(index, index > 0 ? DIVIDER_PX : 0);
        return index >= 0;
      },
      holdAt(messageId) {
        const index = firstRowFrom(messageId);
        if (index >= 0) list.holdAt(index);
      },
      returnToEnd,
      focus: () => focusRef.current?.(),
      place: (leaves = false) => placeIn(list, leaves),
    }),
    [show, returnToEnd, firstRowFrom, list],
  );

  // The list is in its place before its first paint, so the two happen together.
  const reportPlaced = useStableCallback(() => {
    props.onShown?.();
    props.onPlaced?.();
  });
  useLayoutEffect(() => {
    if (status.isPlaced) reportPlaced();
  }, [status.isPlaced, reportPlaced]);

  const { onNewestInViewChange } = props;
  const isNewestInView = status.isPlaced && (status.isFollowing || !status.isAway);
  useEffect(() => onNewestInViewChange?.(isNewestInView), [onNewestInViewChange, isNewestInView]);

  const { onSight } = props;
  useLayoutEffect(() => {
    if (!onSight) return;
    const tell = () => onSight(list.sight.getSnapshot());
    tell();
    const stop = list.sight.subscribe(tell);
    return () => {
      stop();
      onSight(undefined);
    };
  }, [list, onSight]);

  function retry(load: () => void) {
    // The button gives way to the spinner.
    focusScroller();
    load();
  }

  return (
    <ThreadPeopleContext value={people}>
      <div
        ref={paneRef}
        className={styles.pane}
        style={isCompact ? undefined : themeAppearanceStyle(props.appearance)}
        data-compact={isCompact || undefined}
        data-fades-in={fadesIn || undefined}
      >
        <HoldStillContext value={list.unfollow}>
          <ShowMessageContext value={openMessage}>
            <ShownMessageContext value={shown}>
              <FindContext value={find}>
                <LastDotsContext value={lastDots}>
                  <ListScroller
                    list={list}
                    motion={motion}
                    onPop={popRow}
                    actions={actions}
                    now={now}
                    {...{ insetTop, insetBottom }}
                    head={
                      lacksOwnJoin ? (
                        <OwnJoinLine />
                      ) : (
                        props.onLoadOlder && (
                          <OlderEdgeLine
                            isLoading={props.isLoadingOlder === true}
                            onRetry={onRetryPast && (() => retry(onRetryPast))}
                          />
                        )
                      )
                    }
                    tail={newer && <NewerEdgeLine newer={newer} onRetry={() => retry(newer.load)} />}
                    focusRef={focusRef}
                    onLeave={props.onLeave}
                  />
                </LastDotsContext>
              </FindContext>
            </ShownMessageContext>
          </ShowMessageContext>
        </HoldStillContext>
        <FloatingDayLabel list={list} now={now} insetTop={insetTop} />
        <div ref={burstsRef} aria-hidden="true" className={styles.bursts} />
        <ReturnControl
          shows={newer !== undefined || props.wayBack !== undefined || (status.isAway && !status.isFollowing)}
          wayBack={props.wayBack}
          isHistory={newer !== undefined}
          insetBottom={insetBottom}
          onReturn={onReturn}
        />
        {props.ask && (
          <SelectionAsk
            pane={paneRef}
            ask={props.ask}
            onLeave={props.onLeave}
            {...{ insetTop, insetBottom }}
          />
        )}
        <MessageAnnouncer rows={rows} isHistory={newer !== undefined} rowElement={list.surface.rowElement} />
      </div>
    </ThreadPeopleContext>
  );
}

/** Without expired statuses, and the same object while it says the same. */
function useLivePeople({ members: given, ...rest }: ThreadPeople): ThreadPeople {
  const members = useLiveMemberStatuses(given);
  const stable = useForwarding(rest);
  return useMemo(() => ({ ...stable, members }), [stable, members]);
}
