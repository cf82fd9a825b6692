import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import type { UnsavedForms } from "@/renderer/platform/state/unsaved-forms";
import type { ToolCardEntry } from "@/renderer/transcript/tools/tool-card";

/** Forms on web pages that the assistant needs the person for. Their client loads with the first card. */
export function createBrowserFormCard(api: ApiClient, unsavedForms: UnsavedForms): ToolCardEntry {
  return {
    toolNames: ["open_browser_form"],
    Card: cardOnDemand(() => import("./browser-form-card"), "BrowserFormCard", { api, unsavedForms }),
  };
}
