import { type ChatDevice, createChatDevice } from "@/tests/chat/chat-device";

/** For tests that say how much time passes, and leave none for an answer or an event that comes late. */
export function createPunctualDevice(): ChatDevice {
  const device = createChatDevice();
  device.service.moods.set(undefined);
  return device;
}
