import { ConnectionState, type Room, RoomEvent } from "livekit-client";

/**
 * To come back from a lost connection, the library may have to publish everything anew. Until it has, nothing seems to
 * be published, and whoever then published a device would do it twice. Settles also when the room has ended.
 */
export async function whenReconnected(room: Room): Promise<void> {
  while (room.state === ConnectionState.Reconnecting) {
    await new Promise((resolve) => room.once(RoomEvent.ConnectionStateChanged, resolve));
  }
}
