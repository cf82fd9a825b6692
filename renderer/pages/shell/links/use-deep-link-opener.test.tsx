/*
 * Mounts the deep link opener in a bare router and checks which notice appears when an invitation
 * can't be previewed. The fake links source delivers one invitation as soon as the hook attaches,
 * the fake session rejects the preview with the error of the case, and the visible text is the
 * assertion. A 404 is an answer about the invitation and a transport error isn't, so the two
 * expect different words.
 */
import { createMemoryHistory, createRootRoute, createRouter, RouterProvider } from "@tanstack/react-router";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import type { AccountSession } from "@/renderer/account/account-session";
import type { WorkspaceLinks } from "@/renderer/account/workspace-links";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { ComposerPrefill } from "@/renderer/pages/window-context/panes/composer-prefill";
import { sampleScope } from "@/renderer/pages/window-context/scope/testing/sample-scope";
import { type WindowDialogs, WindowDialogsContext } from "@/renderer/pages/window-context/window-dialogs";
import { ApiStatusError, ApiTransportError } from "@/renderer/platform/api/api-errors";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { useDeepLinkOpener } from "./use-deep-link-opener";

const LINKS: WorkspaceLinks = {
  open() {},
  // Delivers the link while `attach` is still running, so mounting the hook is all it takes to
  // start the case.
  attach(handle) {
    handle({ kind: "invitation", token: "token" });
    return () => {};
  },
};

function Opener({ session }: Readonly<{ session: AccountSession }>) {
  useDeepLinkOpener({
    session,
    links: LINKS,
    prefill: { clear() {} } as ComposerPrefill,
    openAgentConsent() {},
  });
  return null;
}

test.each([
  ["the service doesn’t know it", new ApiStatusError(404), "This invitation is no longer valid."],
  ["nobody answers", new ApiTransportError("network"), "Something went wrong. Try again."],
])("a link to an invitation that doesn’t open says why when %s", async (_, failure, reason) => {
  const threads = { previewInvitation: () => Promise.reject(failure) };
  // The cast hides that only the signal and the preview exist; a path that reads more of the
  // session finds undefined here.
  const session = { signal: NEVER_ABORTED, chat: { threads } } as unknown as AccountSession;
  const { wrapper: Scope } = sampleScope({ workspaces: [] });
  const routeTree = createRootRoute({ component: () => <Opener session={session} /> });
  await renderScreen(
    <Scope>
      <WindowDialogsContext value={{} as WindowDialogs}>
        <RouterProvider router={createRouter({ routeTree, history: createMemoryHistory() })} />
      </WindowDialogsContext>
    </Scope>,
  );
  // `first()` narrows the match to one element, since an assertion on a locator fails when several
  // match.
  await expect.element(page.getByText(reason).first()).toBeVisible();
});
