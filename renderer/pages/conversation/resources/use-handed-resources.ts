import { type RefObject, useEffect } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { ComposerModel } from "@/renderer/composer/composer-model";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { SIDE_PANEL_METRICS } from "@/renderer/design/foundation/tokens/tokens";
import { type ResourceVisit, useResourceVisits } from "@/renderer/pages/window-context/panes/resource-visits";
import { createResourceTracking, type HandedResource } from "./resource-tracking";

type Needs = Readonly<{
  conversation: Conversation;
  viewerId: string;
  composer: ComposerModel;
  /** What the chat shares with the pages beside it. */
  area: RefObject<HTMLElement | null>;
  /** The page opens by itself, so it leaves the focus where the person has it. */
  open(resource: HandedResource, initialFocus: RefObject<HTMLElement | null> | undefined): void;
}>;

/** Opens the documents that tools hand to the viewer. */
export function useHandedResources({ conversation, viewerId, composer, area, ...needs }: Needs): void {
  const visits = useResourceVisits();
  const open = useStableCallback(needs.open);
  useEffect(() => {
    const { threadId } = conversation;
    let waiting: Readonly<{ resource: HandedResource; before: ResourceVisit }> | undefined;
    const openHanded = () => {
      // Before the layout is read, since every keystroke leads here.
      if (!waiting) return;
      const covers = coversChat(area.current);
      // The page would take the keys out from under the person's hands.
      if (isWriting(composer, covers ? document : area.current)) return;
      const { activeElement } = document;
      const focused = activeElement instanceof HTMLElement ? activeElement : null;
      open(waiting.resource, covers ? undefined : { current: focused });
      waiting = undefined;
    };
    const track = createResourceTracking({
      threadId,
      viewerId,
      visits,
      onResource(resource, before) {
        waiting = { resource, before };
        openHanded();
      },
    });
    const look = () => track(conversation.getSnapshot());
    look();
    const stops = [conversation.subscribe(look), composer.state.subscribe(openHanded)];
    document.addEventListener("focusin", openHanded);
    return () => {
      document.removeEventListener("focusin", openHanded);
      for (const stop of stops) stop();
      // What still waits comes anew with the next visit.
      if (waiting) visits.set(threadId, waiting.before);
    };
  }, [conversation, viewerId, composer, area, visits, open]);
}

function coversChat(area: HTMLElement | null): boolean {
  const { width, margin, contentMinimum } = SIDE_PANEL_METRICS;
  return area !== null && area.clientWidth < width + 2 * margin + contentMinimum;
}

/** The composer has the focus also while nobody writes. Whoever is in another field has gone there to write. */
function isWriting({ state, meta }: ComposerModel, covered: Node | null): boolean {
  const { activeElement } = document;
  if (activeElement === meta.field.current)
    return covered === document && state.getSnapshot().text.trim() !== "";
  return Boolean(activeElement?.matches(":read-write") && covered?.contains(activeElement));
}
