import { useQuery } from "@tanstack/react-query";
import { useState } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { chatPermissionsQuery, createClientConfigApi } from "@/renderer/platform/account/client-config";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { clientFor } from "@/renderer/platform/api/client-for";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";

/** How many access panels are open. */
const openPanels = /* @__PURE__ */ createObservableValue(0);

/** Whether the viewer decides in this chat what the assistant may use of them. */
export function useOffersThreadAccess(
  { api }: Readonly<{ api: ApiClient }>,
  thread: Thread | undefined,
): boolean {
  const { data: isOn = false } = useQuery(chatPermissionsQuery(clientFor(api, createClientConfigApi)));
  // A panel stays until it is closed: it has yet to say that nothing was saved.
  const isInUse = useStore(openPanels) > 0;
  const [wasOn, setWasOn] = useState(isOn);
  const holds = isOn || (isInUse && wasOn);
  if (holds !== wasOn) setWasOn(holds);
  return holds && thread !== undefined && isShared(thread);
}

/** Returns the end of it. */
export function noteOpenPanel(): () => void {
  openPanels.set(openPanels.getSnapshot() + 1);
  return () => openPanels.set(openPanels.getSnapshot() - 1);
}

function isShared({ kind, participantIds }: Thread): boolean {
  return kind === "direct" || kind === "group" || (kind === "private" && participantIds.length > 1);
}
