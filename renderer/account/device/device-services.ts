/*
 * Starts what a session uses of this computer: the device sources and, where the host has what
 * they need, a messages inbox and an affinity that both build on those sources. Everything is
 * constructed before anything is started. After that, window focus and waking read the sources
 * again until `signal` aborts.
 */
import { createDeviceSources } from "@/renderer/device/device-sources";
import { createDeviceWireApi } from "@/renderer/device/device-wire-api";
import { createMessagesAffinity } from "@/renderer/device/messages-affinity";
import { createMessagesInbox } from "@/renderer/messages-inbox/messages-inbox";
import { clientFor } from "@/renderer/platform/api/client-for";
import { onAbort } from "@/renderer/platform/async/abort";
import { networkStatus, windowEvents } from "@/renderer/platform/page-events";
import { peopleQueryKeys } from "@/renderer/platform/query/query-keys";
import type { DeviceNeeds, DeviceServices } from "./session-device";

/** What one account has of this computer. All of it ends with the session. */
export function startDeviceServices(needs: DeviceNeeds): DeviceServices {
  const { api, steadyApi, chat, queryClient, wake, signal, openMessagesWork } = needs;
  const host = needs.readSources();
  const { messages, inboxFlag, archivedMessages, messagesPreferences, suggestPeople } = host;
  // Only this read may take as long as it wants: the reports wait for the others.
  const { openCalls } = clientFor(steadyApi, createDeviceWireApi);
  // The order matters: `openCalls` comes after the spread, so it replaces the one made over `api`,
  // and the other calls keep `api`.
  const wire = { ...clientFor(api, createDeviceWireApi), openCalls };
  const sources = createDeviceSources({
    ...host,
    wire,
    chat,
    // What is discovered can change who is listed or suggested, so both cached answers are marked
    // stale. Nothing waits for them to be read again.
    onDiscovery() {
      void queryClient.invalidateQueries({ queryKey: peopleQueryKeys.lists() });
      void queryClient.invalidateQueries({ queryKey: peopleQueryKeys.suggestions() });
    },
    signal,
    now: Date.now,
  });
  const messagesInbox =
    messages &&
    createMessagesInbox({
      source: messages,
      flag: inboxFlag,
      sources,
      signal,
      archives: archivedMessages,
      openWork: openMessagesWork,
      preferences: messagesPreferences,
    });
  const affinity =
    suggestPeople &&
    createMessagesAffinity({
      sources,
      affinity: suggestPeople.source,
      record: suggestPeople.record,
      wire,
      signal,
    });

  // Not awaited, so the caller gets the services before the first read is done.
  void sources.refresh();
  sources.start();
  messagesInbox?.start();
  affinity?.start();
  const onFocus = () => {
    void sources.refresh();
    affinity?.refresh();
  };
  // `subscribe` returns its own undo, which runs on abort. Without it the window would go on
  // refreshing an ended session.
  onAbort(signal, windowEvents("focus").subscribe(onFocus));
  const onWake = () => {
    // Waking without a network skips the read. Unlike focus, waking leaves the affinity alone.
    if (networkStatus.getSnapshot()) void sources.refresh();
  };
  if (wake) onAbort(signal, wake.subscribe(onWake));
  // Without an affinity the second entry is undefined, which `Promise.all` takes as done. If
  // either one fails, the whole promise rejects.
  const settle = () => Promise.all([sources.drain(), affinity?.flush()]);
  return { sources, messagesInbox, settle };
}
