import type { QueryClient } from "@tanstack/react-query";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import type { HostEvent } from "@/renderer/chat/wire/stream-events";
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
export type SessionDevice = Pick<OnDemand<DeviceServices>, "getSnapshot" | "subscribe" | "load"> &
  Readonly<{
    /** From now on, a call that comes before the services fetches them and waits for them. */
    keepEarlyCalls(): void;
  }>;

export type DeviceNeeds = Readonly<{
  /** With what the account has chosen about them. */
  readSources(): DesktopSources;
  openMessagesWork(): Promise<MessagesWork>;
  api: ApiClient;
  /** Reads until it is answered. */
  steadyApi: ApiClient;
  chat: ChatEngine;
  queryClient: QueryClient;
  wake: Subscribable | undefined;
  signal: AbortSignal;
}>;

const LATEST_WORD_MS = 3000;

export function createSessionDevice(needs: DeviceNeeds): SessionDevice {
  const { hostEvents } = needs.chat;
  const earlyCalls: HostEvent[] = [];
  let stopKeeping = () => {};

  const services = onDemand(async () => {
    const { startDeviceServices } = await import("./device-services");
    const started = startDeviceServices({ ...needs, chat: { ...needs.chat, hostEvents: withEarlyCalls } });
    stopKeeping();
    earlyCalls.length = 0;
    return started;
  });
  const withEarlyCalls: typeof hostEvents = {
    subscribe(listener) {
      earlyCalls.forEach(listener);
      return hostEvents.subscribe(listener);
    },
  };

  return {
    ...services,
    keepEarlyCalls() {
      if (services.getSnapshot()) return;
      stopKeeping = hostEvents.subscribe((event) => {
        if (event.type !== "device_call") return;
        earlyCalls.push(event);
        services.fetchAhead();
      });
    },
  };
}

/** None of it holds up the account's first screen, unless the service already asks for something. */
export async function startSessionDevice(device: SessionDevice): Promise<void> {
  device.keepEarlyCalls();
  await whenPageRests();
  await device.load();
}

/** Lets the service hear what the person has just switched off, while the session's requests still work. */
export async function settleSessionDevice(device: SessionDevice): Promise<void> {
  const services = device.getSnapshot();
  if (services) await Promise.race([services.sources.drain(), delay(LATEST_WORD_MS, NEVER_ABORTED)]);
}
