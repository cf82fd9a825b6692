/*
 * Frames the pages that a link into a workspace leads to: the given page sits inside the app's
 * update banner, and a separate session page with a centered spinner stands in while there is
 * nothing to show yet.
 */
import { useRouteContext } from "@tanstack/react-router";
import type { ReactNode } from "react";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { SessionPage } from "@/renderer/pages/session/session-page";
import { UpdateBannerFrame } from "@/renderer/pages/session/update-banner";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** Fills the window with the page of a link into a workspace. */
export function WorkspaceLinkFrame({ children }: Readonly<{ children: ReactNode }>) {
  // The host comes from the context of the "/_account" route, so this has to render beneath that
  // route.
  const { host } = useRouteContext({ from: "/_account" });
  return <UpdateBannerFrame update={host.system.appUpdate}>{children}</UpdateBannerFrame>;
}

export function WorkspaceLinkLoading() {
  return (
    <SessionPage>
      <Stack align="center">
        <Spinner label={rendererCopy["app.session.loading"]} />
      </Stack>
    </SessionPage>
  );
}
