import type { QueryClient } from "@tanstack/react-query";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import type { HostEvent } from "@/renderer/chat/wire/stream-events";
import type { DeviceSources } from "@/renderer/device/device-sources";
import type { MessagesInbox } from "@/renderer/messages-inbox/messages-inbox";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import type { DesktopSources } from "@/renderer/platform/host/desktop-sources";
import { type OnDemand, onDemand } from "@/renderer/platform/on-demand";
import type { Subscribable } from "@/renderer/platform/state/emitter";
import type { MessagesWork } from "@/renderer/platform/storage/messages-work";
import { whenPageRests } from "@/renderer/platform/when-page-rests";

export type DeviceServices = Readonly<{
  sources: DeviceSources;
  messagesInbox?: MessagesInbox;
  /** Lets the service hear what it hasn't yet. */
  settle(): Promise<unknown>;
}>;

/** Undefined until the page has rested for the first time, or somebody asked for it. */
export type SessionDevice = Pick<OnDemand<DeviceServices>, "getSnapshot" | "subscribe" | "load"> &
  Readonly<{
    /** From now on, a call that comes before the services fetches them and waits for them. */
    keepEarlyCalls(): void;
    /** What the person has switched off while the service still has what it got of it. */
    unheard(): ("contacts" | "messages")[];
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
    unheard() {
      const { record, contactsRecord, suggestPeople } = needs.readSources();
      const due = { contacts: contactsRecord, messages: suggestPeople?.record };
      return (["contacts", "messages"] as const).filter(
        (source) => due[source]?.getSnapshot().pendingOff && !record.getSnapshot()[source],
      );
    },
  };
}

/** None of it holds up the account's first screen, unless the service already asks for something. */
export async function startSessionDevice(device: SessionDevice): Promise<void> {
  device.keepEarlyCalls();
  await whenPageRests();
  await device.load();
}
