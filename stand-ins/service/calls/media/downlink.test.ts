/*
 * Plays a whole negotiation between a downlink and a real connection in the same process, to check
 * what the offers say once the only track has gone. The signalling is replaced by a list that
 * collects offers, and the relay by one that sends no packets. The client answers the offers in
 * order, because the downlink makes no new one while an answer is due.
 */
import { SessionDescription } from "@livekit/protocol";
import { expect, onTestFinished, test } from "vitest";
import type { RoomMember } from "@/stand-ins/service/calls/media-room";
import { openDownlink } from "./downlink";
import { openLoopbackConnection } from "./loopback-connection";
import type { Relay } from "./relay";

test("no offer ends the section that carries the others, even when everybody else leaves", async () => {
  const network = { isCut: false };
  const offers: SessionDescription[] = [];
  const downlink = openDownlink({
    signals: {
      send: (message) => void offers.push(new SessionDescription(message?.value as SessionDescription)),
      connect() {},
      cut() {},
      close() {},
    },
    network,
    relayOf: () => ({ add: () => () => {}, requestKeyFrame() {}, reconsider() {} }) as unknown as Relay,
    now: Date.now,
  });
  const client = openLoopbackConnection(network);
  onTestFinished(async () => {
    downlink.close();
    await client.close();
  });
  let answered = 0;
  async function answerUntil(isSettled: (sdp: string) => boolean): Promise<string> {
    for (;;) {
      await expect.poll(() => offers.length).toBeGreaterThan(answered);
      const { sdp = "", id } = offers[answered++] ?? {};
      await client.setRemoteDescription({ type: "offer", sdp });
      for (const transceiver of client.getTransceivers()) transceiver.setDirection("recvonly");
      await client.setLocalDescription(await client.createAnswer());
      // The offer's id goes back with the answer, since the downlink ignores an answer with a
      // different one.
      downlink.take(new SessionDescription({ type: "answer", sdp: client.localDescription?.sdp ?? "", id }));
      if (isSettled(sdp)) return sdp;
    }
  }

  const track = { sid: "TR_1", source: "microphone", height: 0 };
  downlink.follow([{ sid: "PA_1", identity: "ana", tracks: [track] } as unknown as RoomMember]);
  await answerUntil((sdp) => sdp.includes("PA_1|TR_1"));
  downlink.follow([]);
  const last = await answerUntil((sdp) => sdp.includes("a=inactive"));
  // Takes the port from the first section: a line that begins with `m=audio 9` gives 9, while 0
  // would mark the section as closed.
  expect(/^m=\w+ (\d+)/m.exec(last)?.[1]).not.toBe("0");
});
