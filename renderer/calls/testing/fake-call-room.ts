/*
 * Plays a media room in memory, for tests. The code under test opens it and hands over its
 * handlers, through which it then hears of changes, whether they come from its own operations or
 * from the test. Requests are recorded before they can be refused, so a test also sees those that
 * failed.
 */
import type {
  CallRoom,
  CallRoomHandlers,
  CallRoomMember,
  OpenCallRoom,
} from "@/renderer/calls/records/call-media";
import { findLocalMember } from "@/renderer/calls/records/room-members";

export type FakeCallRoom = Readonly<{
  /** Hand it to whoever opens rooms. It lets this device in as the member “me”. */
  open: OpenCallRoom;
  /** What was asked of it, in order: `["setMicrophone", true]`. */
  asked: readonly (readonly [operation: string, ...args: unknown[]])[];
  /** Somebody comes, or changes. */
  put(member: Partial<CallRoomMember> & Pick<CallRoomMember, "identity">): void;
  remove(identity: string): void;
  setMetadata(metadata: object): void;
  connection(state: Parameters<CallRoomHandlers["onConnection"]>[0]): void;
  handlers(): CallRoomHandlers | undefined;
}>;

/**
 * A media room without media. `refuse` can fail an operation, or hold it back: it runs before each with its name and
 * arguments.
 */
export function createFakeCallRoom(
  refuse: (operation: string, ...args: unknown[]) => unknown = () => {},
): FakeCallRoom {
  // This device is a member from the start, even before the room is opened.
  const members = new Map<string, CallRoomMember>([["me", sampleMember({ identity: "me", isLocal: true })]]);
  const asked: [string, ...unknown[]][] = [];
  let metadata = "";
  let handlers: CallRoomHandlers | undefined;

  // Wraps an operation so that it is recorded, then refused or held, then carried out, and only
  // then announced.
  const run =
    <Args extends unknown[]>(operation: string, effect: (...args: Args) => void = () => {}) =>
    async (...args: Args) => {
      asked.push([operation, ...args]);
      // A throw or a rejection here reaches the caller and skips the effect and the announcement.
      // A pending promise holds both back until it settles.
      await refuse(operation, ...args);
      effect(...args);
      handlers?.onChange();
    };
  // A known member keeps the fields that `member` leaves out, and a new one gets them from
  // `sampleMember`. Putting “ana” with `isSpeaking` and later with `isMicrophoneOn` leaves her
  // with both.
  const put: FakeCallRoom["put"] = (member) => {
    members.set(member.identity, { ...(members.get(member.identity) ?? sampleMember(member)), ...member });
    handlers?.onChange();
  };

  const room: CallRoom = {
    // Builds a new array for each call, so a list read earlier doesn't grow or shrink afterwards.
    members: () => [...members.values()],
    metadata: () => metadata,
    setMicrophone: run("setMicrophone", (isMicrophoneOn) => {
      // Does nothing once the local member has been removed. Otherwise `put` announces the change
      // and `run` does so again.
      const self = findLocalMember([...members.values()]);
      if (self) put({ ...self, isMicrophoneOn });
    }),
    setCamera: run("setCamera"),
    setBackgroundBlur: run("setBackgroundBlur"),
    setScreenShare: run("setScreenShare"),
    // Only recorded: it bypasses `refuse` and tells the handlers nothing.
    restScreen: (...args) => void asked.push(["restScreen", ...args]),
    level: () => 0.25,
    setAudible: (...args) => void asked.push(["setAudible", ...args]),
    devices: async () => [{ id: "camera", label: "Camera" }],
    activeDevice: () => "camera",
    switchDevice: run("switchDevice"),
    disconnect: run("disconnect"),
  };

  return {
    async open(serverUrl, participantToken, given) {
      asked.push(["open", serverUrl, participantToken]);
      await refuse("open");
      // The handlers are kept only once `refuse` has let the opening pass. Until then, changes are
      // stored but nobody hears of them.
      handlers = given;
      return room;
    },
    asked,
    put,
    remove(identity) {
      members.delete(identity);
      handlers?.onChange();
    },
    setMetadata(value) {
      metadata = JSON.stringify(value);
      handlers?.onChange();
    },
    connection: (state) => handlers?.onConnection(state),
    handlers: () => handlers,
  };
}

/** Somebody with their microphone off, who may speak. */
export function sampleMember(given: Partial<CallRoomMember> = {}): CallRoomMember {
  // The name and the user id follow the identity, unless `given` brings its own, which is spread
  // last and wins.
  const identity = given.identity ?? "ana";
  return {
    identity,
    name: identity,
    attributes: { vesk_user_id: identity, vesk_rooms: "true", vesk_host_transfer: "true" },
    isLocal: false,
    isSpeaking: false,
    isMicrophoneOn: false,
    canPublish: true,
    joinedAt: 0,
    ...given,
  };
}
