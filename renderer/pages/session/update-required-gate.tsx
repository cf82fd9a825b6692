/*
 * Puts a forced-update screen in the page's place, or gives the same message as banner content for
 * a page that has to stay. Both ways read the requirement store as a boolean and start the update
 * through the same mutation hook, which also supplies their loading state. Without a requirement
 * the gate lets its children through, and the banner hook returns nothing.
 */
import { useMutation } from "@tanstack/react-query";
import type { ReactNode } from "react";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { OrbPicture } from "@/renderer/design/foundation/brand/orb-picture";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { RefreshIcon } from "@/renderer/design/foundation/icons/icons";
import type { NoticeBarContent } from "@/renderer/design/foundation/notices/notice-bar";
import { COLORS } from "@/renderer/design/foundation/tokens/tokens";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { Text } from "@/renderer/design/foundation/typography/text";
import type { DeveloperServers } from "@/renderer/platform/host/system";
import type { UpdateRequirement } from "@/renderer/platform/host/updates";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import { DeveloperServerBanner } from "./developer-server-banner";
import { SessionPage } from "./session-page";

type Props = Readonly<{
  requirement: UpdateRequirement | undefined;
  servers?: DeveloperServers;
  /** A small window says it in its own frame. */
  isCompact?: boolean;
  /** While the person would lose something with the page, a banner in it says the same. */
  waits?: boolean;
  children: ReactNode;
}>;

/** Stands in for the page while the service no longer talks to this version. */
export function UpdateRequiredGate({
  requirement,
  servers,
  isCompact = false,
  waits = false,
  children,
}: Props) {
  const isRequired = useUpdateRequired(requirement);
  // Showing the screen unmounts the children along with their state, which is why a caller can
  // hold it back. With isCompact or waits they are returned even though an update is required, and
  // telling the person is then up to the caller.
  if (!requirement || !isRequired || isCompact || waits) return children;
  return (
    <AnalyticsScreen name="ForceUpdate">
      <SessionPage>
        <Stack align="center" gap="lg">
          <OrbPicture size={120} tint={COLORS.sky} />
          <Stack gap="sm">
            <Heading>{rendererCopy["app.update_required.title"]}</Heading>
            <Text>{rendererCopy["app.update_required.desc"]}</Text>
          </Stack>
          <UpdateNowButton requirement={requirement} tapId="update" />
        </Stack>
      </SessionPage>
      <DeveloperServerBanner servers={servers} />
    </AnalyticsScreen>
  );
}

export function UpdateNowButton({
  requirement,
  tapId,
}: Readonly<{ requirement: UpdateRequirement; tapId?: string }>) {
  // Tracking needs an id: without a tapId the click goes straight to update and nothing is
  // tracked.
  const track = useTrackAction();
  const { update, isStarting } = useUpdateNow(requirement);
  return (
    <Button size="large" loading={isStarting} onClick={tapId ? track(tapId, update) : update}>
      {rendererCopy["app.update_required.action"]}
    </Button>
  );
}

/** Says it in the page while the screen waits. */
export function useUpdateRequiredBanner(
  requirement: UpdateRequirement | undefined,
): NoticeBarContent | undefined {
  const track = useTrackAction();
  const isRequired = useUpdateRequired(requirement);
  const isWaiting = useOptionalStore(requirement?.isWaiting);
  const { update, isStarting } = useUpdateNow(requirement);
  // Either signal is enough, so the banner can show while the requirement is only waiting and the
  // gate still lets the page through. The return comes after all the hooks, which must not be
  // skipped on any render.
  if (!isRequired && !isWaiting) return undefined;
  return {
    tone: "accent",
    message: rendererCopy["app.update_required.title"],
    detail: rendererCopy["app.update_required.desc"],
    action: {
      icon: <RefreshIcon size={14} />,
      label: rendererCopy["app.update_required.action"],
      loading: isStarting,
      onClick: track("update", update),
    },
  };
}

function useUpdateNow(requirement: UpdateRequirement | undefined) {
  // The async wrapper turns a synchronous throw into a failed mutation as well, and without a
  // requirement it resolves at once. Each caller has a mutation of its own, so isStarting covers
  // only the update that was started from that button or banner.
  const { mutate, isPending } = useMutation({ mutationFn: async () => requirement?.update() });
  // The arrow keeps a click event from being passed to mutate as its variables. A failure stays in
  // the mutation's state, since mutate returns no promise that could reject.
  return { update: () => mutate(), isStarting: isPending };
}

export function useUpdateRequired(requirement: UpdateRequirement | undefined): boolean {
  return useOptionalStore(requirement) ?? false;
}
