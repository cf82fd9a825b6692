import type { RTCPeerConnection } from "werift";

/** Runs a connection's steps one after another, for as long as it is open. */
export function createNegotiation(connection: RTCPeerConnection) {
  let last = Promise.resolve();
  return (step: () => Promise<void>): void => {
    last = last
      .then(() => (connection.signalingState === "closed" ? undefined : step()))
      .catch((error: unknown) => {
        if (connection.signalingState !== "closed") console.error("A call's media could not connect", error);
      });
  };
}
