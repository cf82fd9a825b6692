/*
 * Turns the page's address into settings and shows the room that they name, with controls that
 * write back to the address. A scene runs in one of two ways: without a moment in the settings it
 * plays by the clock, and with one it is directed up to that moment and hands over its pictures.
 * Either way the scene's seconds decide what state the room is given. Faults from both ways gather
 * in one list, which turns the stage to failed and shows as an alert.
 */
import { useEffect, useMemo, useReducer, useState } from "react";
import { flushSync } from "react-dom";
import { DrawnRoom, type DrawnRoomProps } from "@/renderer/calls/screen/room/drawn-room";
import { ROOM_CATALOGUE, type RoomEntry } from "@/renderer/calls/screen/room-catalogue";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import type { RoomBuilder } from "@/renderer/rooms/engine/room";
import { openDirected, openLive } from "./direct-scene";
import { changesOf, sceneAt } from "./made-up-people";
import styles from "./rooms-page.module.css";
import { SceneControls } from "./scene-controls";
import { readSettings, type SceneSettings } from "./scene-settings";

export type RoomModules = Readonly<Record<string, () => Promise<Readonly<Record<string, unknown>>>>>;

/** Also those that are not in the menu yet. */
const BUILDERS: RoomModules = import.meta.glob<Readonly<Record<string, unknown>>>(
  "@/renderer/rooms/*/build-*.ts",
);

/** A drawn room without a call, for the people who build one. Its texts are therefore not translated. */
export function RoomsPage({ modules = BUILDERS }: Readonly<{ modules?: RoomModules }>) {
  const [query, setQuery] = useState(() => new URLSearchParams(window.location.search));
  // Scene's effect and memo depend on this object, so it must stay the same until the query
  // changes.
  const settings = useMemo(() => readSettings(query), [query]);
  const rooms = Object.keys(modules).map(nameOf);
  const room = settings.room || rooms[0] || "";

  const change = (name: string, value: string) => {
    const next = new URLSearchParams(query);
    // An empty value removes the name, so that the settings fall back to their default.
    if (value) next.set(name, value);
    else next.delete(name);
    // Replacing the address doesn't render anything by itself, hence the state beside it.
    history.replaceState(history.state, "", `?${next}`);
    setQuery(next);
  };

  // What a running room can't follow opens it afresh.
  const { width, height, isReduced, at } = settings;
  // While playing, only these four remount the scene, as in "sky,1280,800,false", and other
  // settings reach it as it runs. With a moment given, any change to the query makes another
  // picture and so starts over.
  const identity = at === undefined ? [room, width, height, isReduced].join() : query.toString();
  return (
    <div className={styles.page}>
      <Scene key={identity} settings={settings} room={entryOf(room, modules)} />
      {query.get("controls") !== "none" && <SceneControls {...{ query, rooms, room }} onChange={change} />}
    </div>
  );
}

/**
 * "/rooms/sky/build-sky.ts" gives "sky", the folder; a path without a slash stands for itself.
 */
const nameOf = (path: string) => path.split("/").at(-2) ?? path;

type Shown = DrawnRoomProps["room"] & Pick<RoomEntry, "scheme">;

const UNLISTED = { scheme: "dark", backdrop: "#0c0d12" } as const;

/**
 * A catalogue entry wins over a module of the same name. An unknown name fails only when the room
 * is loaded, not while the page renders.
 */
function entryOf(name: string, modules: RoomModules): Shown {
  const listed = Object.entries(ROOM_CATALOGUE).find(([id]) => id === name)?.[1];
  const load = Object.entries(modules).find(([path]) => nameOf(path) === name)?.[1];
  return (
    listed ?? {
      ...UNLISTED,
      async load() {
        // The first function that the module exports is taken as the builder, whatever its name.
        const build = Object.values((await load?.()) ?? {}).find((value) => typeof value === "function");
        if (!build) throw new Error(`There is no room “${name}”.`);
        return build as RoomBuilder;
      },
    }
  );
}

type SceneProps = Readonly<{ settings: SceneSettings; room: Shown }>;

function Scene({ settings, room: given }: SceneProps) {
  const { width, height, isReduced, at, date } = settings;
  // An unlisted room is a new object on each render of the page, so the first one is kept. Another
  // room comes with another key.
  const [room] = useState(given);
  const [seconds, setSeconds] = useState(0);
  const [faults, setFaults] = useState<readonly string[]>([]);
  const [strip, setStrip] = useState<HTMLCanvasElement>();
  const [isDrawn, setDrawn] = useState(false);
  // The count is the key of the drawn room, so reopening mounts it anew.
  const [opens, reopen] = useReducer((count: number) => count + 1, 0);
  const [beganAt] = useState(() => (at === undefined ? Date.now() : Date.parse(date)));

  // Made once per mount with the settings of that moment, which is enough for a directed scene
  // because any change of its query remounts it.
  const [stage] = useState(() => {
    const onFault = (fault: unknown) => setFaults((known) => [...known, String(fault)]);
    const open =
      at === undefined
        ? openLive(onFault)
        : openDirected(settings, {
            // The people of this moment must be rendered before this returns, so the update can't
            // wait for React's next turn.
            show: (moment) => flushSync(() => setSeconds(latestChange(settings, moment))),
            onFault,
            onDrawn(pictures) {
              setStrip(pictures);
              setDrawn(true);
            },
          });
    return { open, onFault };
  });

  useEffect(() => {
    forceReducedMotion(isReduced);
    return () => forceReducedMotion(false);
  }, [isReduced]);
  useEffect(() => {
    // A frame that fails ends the room's loop, and nobody else would say so.
    const report = ({ message }: ErrorEvent) => stage.onFault(message);
    window.addEventListener("error", report);
    return () => window.removeEventListener("error", report);
  }, [stage]);
  useEffect(() => {
    // A directed scene moves its seconds through show instead, so no timer may interfere.
    if (at !== undefined) return;
    const timer = setInterval(() => {
      // Between changes this sets the same number, and React then keeps the state as it is.
      setSeconds(latestChange(settings, (Date.now() - beganAt) / 1000));
    }, 50);
    return () => clearInterval(timer);
  }, [at, settings, beganAt]);

  const state = useMemo(() => sceneAt(settings, seconds, beganAt), [settings, seconds, beganAt]);
  const [call] = useState(() => ({ participantLevel: madeUpVoice }));
  return (
    <main
      className={styles.stage}
      data-state={faults.length > 0 ? "failed" : isDrawn ? "drawn" : "playing"}
      style={{ width, height, backgroundColor: room.backdrop, colorScheme: room.scheme }}
    >
      <DrawnRoom key={opens} {...{ call, state, room, reopen }} open={stage.open} onFailed={() => {}} />
      {strip && <div ref={(element) => element?.replaceChildren(strip)} className={styles.strip} />}
      {faults.length > 0 && (
        <pre role="alert" className={styles.faults}>
          {faults.join("\n\n")}
        </pre>
      )}
    </main>
  );
}

/** Between two changes, the people stay the same objects. */
function latestChange(settings: SceneSettings, seconds: number): number {
  // With changes at 1.5, 4 and 6 seconds, 4.2 gives 4; before the first change it is 0.
  return Math.max(0, ...changesOf(settings).filter((change) => change <= seconds));
}

function madeUpVoice(): number {
  const time = Date.now() / 1000;
  // The product of the sines lies between 0 and 1 once its sign is dropped, so the level stays
  // between 0.15 and 0.85. The slower wave makes the faster one swell and fade.
  return 0.15 + 0.7 * Math.abs(Math.sin(time * 2.3) * Math.sin(time * 9));
}
