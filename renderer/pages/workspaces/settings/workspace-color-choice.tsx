/*
 * Shows the hue picker for a workspace's new conversations and saves a pick as soon as it is made.
 * The saved workspace goes to onChanged, and the picker falls back to workspace.chatHue once no
 * save is pending.
 */
import { useMutation } from "@tanstack/react-query";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { clientFor } from "@/renderer/platform/api/client-for";
import type { ThemeHue } from "@/renderer/platform/chat-colors";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { ThemeHuePicker } from "@/renderer/transcript/bubbles/theme-hue-picker";
import type { WorkspaceSectionProps } from "./workspace-section";

/** The colour in which the workspace's new conversations start. Whoever tries several needn't wait for each to be saved. */
export function WorkspaceColorChoice({ session, workspace, onChanged }: WorkspaceSectionProps) {
  const { api } = session;
  const track = useTrackAction();
  const toasts = useToast();
  // Saves for one workspace share a scope, so they run one after another and the last pick is the
  // last to be sent. The variables are those of the latest call: after a pick of A and then B, the
  // picker shows B while A is still being saved.
  const { mutate, variables, isPending } = useMutation({
    scope: { id: `color of ${workspace.id}` },
    async mutationFn(hue: ThemeHue) {
      const saved = await clientFor(api, createWorkspacesApi).setChatHue(workspace.id, hue);
      // An empty result has to throw, or it would reach onChanged as if it were a workspace.
      if (!saved) throw new Error("Workspace colors are unavailable on this server.");
      return saved;
    },
    onSuccess: (saved) => onChanged(saved),
    onError: () => toasts.show({ message: rendererCopy["workspace.color.save_failed"], failed: true }),
  });
  return (
    <OptionGroup isChoice title={rendererCopy["workspace.settings.color"]}>
      <ThemeHuePicker
        finish="flat"
        value={isPending ? variables : workspace.chatHue}
        disabled={!workspace.isAdmin}
        onValueChange={track("workspace_chat_color", (hue) => mutate(hue))}
      />
    </OptionGroup>
  );
}
