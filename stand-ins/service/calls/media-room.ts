export type MediaRoom = ReturnType<typeof createMediaRoom>;

export type TrackSource = "microphone" | "camera" | "screen";

export type RoomTrack = Readonly<{
  sid: string;
  source: TrackSource;
  isMuted: boolean;
  width: number;
  height: number;
  /** It arrives in several sizes. */
  isLayered: boolean;
  /** A played member's, by the name of its recording. */
  recording?: string;
}>;

export type RoomMember = Readonly<{
  /** Stays the same when the member joins again. */
  identity: string;
  /** Another one for each time that it joins. Later ones are greater. */
  sid: string;
  name: string;
  attributes: Readonly<Record<string, string>>;
  canPublish: boolean;
  joinedAt: number;
  tracks: readonly RoomTrack[];
  /** From 0 to 1, and 0 for whoever is quiet. */
  level: number;
  version: number;
  /** No client is behind them. */
  isPlayed?: boolean;
}>;

/** How the room reaches a member's own device. */
export type MemberDevice = Readonly<{
  muteTrack(sid: string): void;
  dropTrack(sid: string): void;
  sendAway(): void;
}>;

export type RoomNews =
  | Readonly<{ kind: "member" | "gone" | "speaker"; member: RoomMember }>
  | Readonly<{ kind: "metadata" }>
  | RoomData;

/** What a member's device tells others, over a channel of that name. For everyone, unless it names identities. */
export type RoomData = Readonly<{
  kind: "data";
  from: string;
  to: readonly string[];
  channel: string;
  bytes: Buffer;
}>;

/** Who is in a call, and what they send. It knows no media library: a call also runs where nobody connects any media. */
export function createMediaRoom({ now, nextNumber }: Readonly<{ now(): number; nextNumber(): number }>) {
  const members = new Map<string, RoomMember>();
  const departed = new Map<string, RoomMember>();
  const devices = new Map<string, MemberDevice>();
  const listeners = new Set<(news: RoomNews) => void>();
  let metadata = "";

  const tell = (news: RoomNews) => {
    for (const listener of [...listeners]) listener(news);
  };
  const sidOf = (prefix: "PA" | "TR") => `${prefix}_${String(nextNumber()).padStart(12, "0")}`;

  function change(identity: string, change: Partial<RoomMember>): void {
    const member = members.get(identity);
    if (!member) return;
    const changed = { ...member, ...change, version: member.version + 1 };
    members.set(identity, changed);
    tell({ kind: "member", member: changed });
  }

  function setMuted(identity: string, sid: string, isMuted: boolean): void {
    const { tracks = [] } = members.get(identity) ?? {};
    change(identity, { tracks: tracks.map((track) => (track.sid === sid ? { ...track, isMuted } : track)) });
    if (isMuted && tracks.some((track) => track.sid === sid && track.source === "microphone"))
      setLevel(identity, 0);
  }

  function setLevel(identity: string, level: number): void {
    const member = members.get(identity);
    if (!member || member.level === level) return;
    const changed = { ...member, level };
    members.set(identity, changed);
    tell({ kind: "speaker", member: changed });
  }

  function leave(identity: string): void {
    const member = members.get(identity);
    if (!member) return;
    members.delete(identity);
    departed.set(identity, member);
    devices.get(identity)?.sendAway();
    devices.delete(identity);
    tell({ kind: "gone", member });
  }

  return {
    members: () => [...members.values()],
    member: (identity: string) => members.get(identity),
    metadata: () => metadata,
    newTrackSid: () => sidOf("TR"),
    listen(listener: (news: RoomNews) => void): () => void {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },

    /**
     * Whoever joins again begins without tracks, and keeps everything else. Without a device of their own they join only
     * once, so that late news of a device that has gone doesn't bring it back.
     */
    join(
      newcomer: Pick<RoomMember, "identity" | "name" | "attributes" | "canPublish" | "isPlayed">,
      device?: MemberDevice,
    ): void {
      const { identity } = newcomer;
      const before = members.get(identity);
      const known = before ?? departed.get(identity);
      if (known && !device) return;
      if (before) {
        devices.get(identity)?.sendAway();
        tell({ kind: "gone", member: before });
      }
      const fresh = { sid: sidOf("PA"), tracks: [], level: 0, version: 1 };
      const member = { joinedAt: now(), ...newcomer, ...known, ...fresh };
      members.set(identity, member);
      if (device) devices.set(identity, device);
      tell({ kind: "member", member });
    },
    leave,

    setAttributes(identity: string, attributes: RoomMember["attributes"]): void {
      change(identity, { attributes: { ...members.get(identity)?.attributes, ...attributes } });
    },
    /** Whoever may no longer publish loses what they send. */
    setCanPublish(identity: string, canPublish: boolean): void {
      const member = members.get(identity);
      if (!member || member.canPublish === canPublish) return;
      change(identity, canPublish ? { canPublish } : { canPublish, tracks: [] });
      if (!canPublish) for (const { sid } of member.tracks) devices.get(identity)?.dropTrack(sid);
    },
    publish(identity: string, track: RoomTrack): void {
      change(identity, { tracks: [...(members.get(identity)?.tracks ?? []), track] });
    },
    unpublish(identity: string, sid: string): void {
      const { tracks = [] } = members.get(identity) ?? {};
      if (tracks.some((track) => track.sid === sid))
        change(identity, { tracks: tracks.filter((track) => track.sid !== sid) });
    },
    setMuted,
    /** As the host does it: the device hears of it, and only it can turn the microphone on again. */
    muteMicrophone(identity: string): void {
      for (const { sid, source } of members.get(identity)?.tracks ?? []) {
        if (source !== "microphone") continue;
        setMuted(identity, sid, true);
        devices.get(identity)?.muteTrack(sid);
      }
    },
    setLevel,
    setMetadata(text: string): void {
      metadata = text;
      tell({ kind: "metadata" });
    },
    passOn: (data: RoomData) => tell(data),
    close(): void {
      for (const identity of [...members.keys()]) leave(identity);
    },
  };
}
