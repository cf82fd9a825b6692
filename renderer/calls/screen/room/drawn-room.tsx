/*
 * Opens a room inside an element, tells it who is in the call, and closes it when the view goes.
 * useOpenedRoom opens the room once the surface is mounted and puts it into state. That renders
 * DrawnRoom again, whose effects then hand over the people and the assistant, and do so again when
 * these change. Names and the assistant's marker are ordinary elements over the surface, which the
 * room reaches through a shared map and a ref. A room that doesn't open, refuses its people or
 * breaks later is logged and reported through onFailed.
 */
import { type CSSProperties, useEffect, useEffectEvent, useMemo, useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import type { RoomEntry } from "@/renderer/calls/screen/room-catalogue";
import { Tooltip } from "@/renderer/design/foundation/overlays/tooltip";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { OpenedRoom, Opening } from "@/renderer/rooms/engine/open-room";
import type { RoomCompanion } from "@/renderer/rooms/engine/room";
import styles from "./drawn-room.module.css";
import { RoomPersonLabel } from "./room-person-label";
import { toRoomPerson } from "./to-room-person";

export type DrawnRoomProps = Readonly<{
  /**
   * Levels are asked for through `voice` and aren't part of the state, so a changing voice needs
   * no render.
   */
  call: Pick<GroupCallController, "participantLevel">;
  state: Pick<GroupCallState, "participants" | "silenced">;
  /** Always the same one: another room is another view. */
  room: Pick<RoomEntry, "backdrop" | "load">;
  /**
   * Has to stay the same function from render to render, like `room` and `call`: a new one closes
   * the room and opens it again.
   */
  open: OpenEntry;
  /** The room can be shown, with its people. */
  onStands?(): void;
  /** The room can't be shown. */
  onFailed(): void;
  /** The room has to be replaced by another view of it. It goes on as well as it can until then. */
  reopen(): void;
}>;

export type OpenEntry = (
  room: DrawnRoomProps["room"],
  opening: Omit<Opening, "build">,
) => Promise<OpenedRoom>;

/** What the call's header and its controls cover, in CSS pixels. */
const ROOM_INSETS = { top: 64, bottom: 124 };

const log = createLogger("group-call-room");

/** A room with the names of its people over it. It fills its positioned parent. */
export function DrawnRoom(props: DrawnRoomProps) {
  const { state, room, onFailed } = props;
  const { participants, silenced } = state;
  // Stays the same array while `participants` does. Otherwise each render would hand the people to
  // the room again.
  const people = useMemo(() => participants.filter(({ isAssistant }) => !isAssistant), [participants]);
  const assistant = participants.find(({ isAssistant }) => isAssistant);
  const surface = useRef<HTMLDivElement>(null);
  const marker = useRef<HTMLSpanElement>(null);
  // One map for the life of the view. The labels add and remove themselves, and the room holds the
  // same map, so it sees those changes.
  const [labels] = useState(() => new Map<string, HTMLElement>());
  const opened = useOpenedRoom(surface, props);

  // An effect event calls the latest onFailed, yet a new function from the parent doesn't make the
  // effects run again.
  const fail = useEffectEvent((error: unknown) => {
    log.error("A group call's room could not take its people", { error });
    onFailed();
  });
  // The labels register in layout effects, which run before this one, so the map has an element
  // for each of the people by now. While the room is still opening this does nothing. It runs
  // again once `opened` is set.
  useEffect(() => {
    try {
      opened?.setPeople(people.map(toRoomPerson), labels);
    } catch (error) {
      fail(error);
    }
  }, [opened, people, labels]);

  // Taken apart into plain values, as the effect below compares its dependencies by identity. A
  // new participant object that says the same thing doesn't reach the room.
  const { id, isSpeaking = false, isWorking = false } = assistant ?? {};
  const isSilenced = id !== undefined && silenced.has(id);
  useEffect(() => {
    const companion: RoomCompanion | undefined =
      id === undefined ? undefined : { id, isSpeaking, isWorking, isSilenced };
    try {
      opened?.setCompanion(companion, marker.current ?? undefined);
    } catch (error) {
      fail(error);
    }
  }, [opened, id, isSpeaking, isWorking, isSilenced]);

  return (
    <div className={styles.room} style={{ "--backdrop": room.backdrop } as CSSProperties}>
      <div ref={surface} className={styles.surface} />
      <div className={styles.shade} />
      {assistant && (
        <Tooltip label={rendererCopy["chat.agent.name"]}>
          <span
            ref={marker}
            role="img"
            aria-label={rendererCopy["chat.agent.name"]}
            className={styles.assistant}
            style={{ visibility: "hidden" }}
          />
        </Tooltip>
      )}
      <div className={styles.labels}>
        {people.map((person) => (
          <RoomPersonLabel key={person.id} person={person} labels={labels} />
        ))}
      </div>
    </div>
  );
}

function useOpenedRoom(
  surface: Readonly<{ current: HTMLElement | null }>,
  { call, room, open, ...on }: DrawnRoomProps,
): OpenedRoom | undefined {
  const [opened, setOpened] = useState<OpenedRoom>();
  const onStands = useEffectEvent(() => on.onStands?.());
  const fail = useEffectEvent(() => on.onFailed());
  const reopen = useEffectEvent(() => on.reopen());

  useEffect(() => {
    const host = surface.current;
    if (!host) return;
    const running = new AbortController();
    const { signal } = running;
    let own: OpenedRoom | undefined;

    async function openIn(host: HTMLElement): Promise<void> {
      try {
        const voice = { level: (id: string) => call.participantLevel(id) };
        const made = await open(room, {
          host,
          voice,
          insets: ROOM_INSETS,
          onStands,
          reopen: () => signal.aborted || reopen(),
          onBroken,
          signal,
        });
        // The view was left during the opening. Its cleanup has already run and found no room in
        // `own`, so this one is closed here and never gets into the state.
        if (signal.aborted) return made.dispose();
        own = made;
        setOpened(made);
      } catch (error) {
        // An opening that ends in an error after the view has gone, perhaps because of the abort,
        // is no failure to report.
        if (signal.aborted) return;
        log.error("Could not open a group call's room", { error });
        fail();
      }
    }

    function onBroken(error: unknown): void {
      log.error("A group call's room could not go on", { error });
      fail();
    }

    void openIn(host);
    // Aborting comes first, so that a room that asks to be reopened while it closes is ignored.
    // `own` is still undefined if the opening goes on, and openIn then disposes of the room.
    // Either way that happens once.
    return () => {
      running.abort();
      own?.dispose();
    };
  }, [surface, call, room, open]);

  return opened;
}
