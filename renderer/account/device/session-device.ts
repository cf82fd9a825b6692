import type { QueryClient } from "@tanstack/react-query";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import type { DeviceSources } from "@/renderer/device/device-sources";
import type { MessagesInbox } from "@/renderer/messages-inbox/messages-inbox";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { delay, NEVER_ABORTED } from "@/renderer/platform/async/abort";
import type { DesktopSources } from "@/renderer/platform/host/desktop-sources";
import { type OnDemand, onDemand } from "@/renderer/platform/on-demand";
import type { Subscribable } from "@/renderer/platform/state/emitter";
import type { MessagesWork } from "@/renderer/platform/storage/messages-work";
import { whenPageRests } from "@/renderer/platform/when-page-rests";

export type DeviceServices = Readonly<{ sources: DeviceSources; messagesInbox?: MessagesInbox }>;

/** Undefined until the page has rested for the first time, or somebody asked for it. */
export type SessionDevice = Pick<OnDemand<DeviceServices>, "getSnapshot" | "subscribe" | "load">;

export type DeviceNeeds = Readonly<{
  /** With what the account has chosen about them. */
  readSources(): DesktopSources;
  openMessagesWork(): Promise<MessagesWork>;
  api: ApiClient;
  chat: ChatEngine;
  queryClient: QueryClient;
  wake: Subscribable | undefined;
  signal: AbortSignal;
}>;

const LATEST_WORD_MS = 3000;

export function createSessionDevice(needs: DeviceNeeds): SessionDevice {
  return onDemand(async () => (await import("./device-services")).startDeviceServices(needs));
}

/** None of it holds up the account's first screen. */
export async function startSessionDevice(device: SessionDevice): Promise<void> {
  await whenPageRests();
  await device.load();
}

/** Lets the service hear what the person has just switched off, while the session's requests still work. */
export async function settleSessionDevice(device: SessionDevice): Promise<void> {
  const services = device.getSnapshot();
  if (services) await Promise.race([services.sources.drain(), delay(LATEST_WORD_MS, NEVER_ABORTED)]);
}
