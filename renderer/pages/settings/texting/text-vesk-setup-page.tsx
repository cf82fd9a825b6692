/*
 * Opens the texting chat as soon as the page is visited and shows what came of it. One query
 * drives the whole screen: a missing phone number leads to the link flow, which fetches again when
 * it is done, and a thread id brings up the button to the chat. Other failures are shown with a
 * way on, either to the onboarding and back or to another try.
 */
import { useQuery } from "@tanstack/react-query";
import { useNavigate, useRouteContext } from "@tanstack/react-router";
import { isOnboardingRequiredError, isPhoneNumberRequiredError } from "@/renderer/chat/model/account-errors";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useScreenView } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { SessionPage } from "@/renderer/pages/session/session-page";
import { UpdateBannerFrame } from "@/renderer/pages/session/update-banner";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { textingQueryKeys } from "@/renderer/platform/query/query-keys";
import { LinkPhoneFlow } from "./link-phone-flow";

/** Sets up texting with the assistant, for a person who came by a link. */
export function TextVeskSetupPage() {
  // `gate` changes only the wording of the button at the end; the thread it leads to is the same.
  const { session, gate, host } = useRouteContext({ from: "/_account" });
  const navigate = useNavigate();
  const track = useTrackAction();
  useScreenView({ name: "TextVeskSetup" });
  // A query, because it has to start by itself on arrival. The two `refetchOn` switches matter
  // after a failure: a query without data counts as stale whatever its `staleTime`, so a mere
  // return to the window could run it again. With `gcTime` at 0 the result is dropped on leaving,
  // and the next visit starts afresh.
  const opening = useQuery({
    queryKey: textingQueryKeys.setup(),
    queryFn: () => session.chat.threads.openImessage(true),
    // It does something, so it runs once a visit, and again only when the person asks for that.
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: 0,
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
  });
  // `threadId` is `undefined` until the chat is open, so it also decides on the heading, the
  // detail and the button.
  const { data: threadId, error, isFetching, refetch } = opening;

  // The missing number is checked first and so never reaches the failure view. `refetch` normally
  // resolves even if the request fails; `throwOnError` makes it reject, which `LinkPhoneFlow`
  // needs to notice an aborted request and return here with the new session.
  return (
    <UpdateBannerFrame update={host.system.appUpdate}>
      <SessionPage>
        {isPhoneNumberRequiredError(error) ? (
          <LinkPhoneFlow
            session={session}
            region={host.system.region}
            copy={{
              title: rendererCopy["settings.platforms.vesk_text"],
              description: rendererCopy["text_vesk.sign_in"],
            }}
            open={() => refetch({ throwOnError: true })}
          />
        ) : (
          <Stack gap="lg" align="center">
            <Heading>{rendererCopy[threadId ? "text_vesk.ready" : "settings.platforms.vesk_text"]}</Heading>
            {isFetching && <Spinner label={rendererCopy["common.status.checking"]} />}
            {threadId && <Text>{rendererCopy["text_vesk.ready_detail"]}</Text>}
            {error && <TextVeskSetupFailure error={error} onRetry={() => void refetch()} />}
            {threadId && (
              <Button
                size="large"
                onClick={track("open_chat", () =>
                  navigate({ to: "/threads/$threadId", params: { threadId }, search: {} }),
                )}
              >
                {
                  rendererCopy[
                    gate === "onboarding" ? "extension.share.continue_in_vesk" : "text_vesk.open_chat"
                  ]
                }
              </Button>
            )}
          </Stack>
        )}
      </SessionPage>
    </UpdateBannerFrame>
  );
}

function TextVeskSetupFailure({ error, onRetry }: Readonly<{ error: Error; onRetry(): void }>) {
  const navigate = useNavigate();
  const track = useTrackAction();
  // Trying again wouldn't help here, so the button leads to the onboarding instead, with
  // `returnTo` bringing the person back to this page.
  if (isOnboardingRequiredError(error)) {
    return (
      <>
        <ValidationMessage>{rendererCopy["text_vesk.finish_setup"]}</ValidationMessage>
        <Button
          size="large"
          onClick={track("continue", () => navigate({ to: "/onboarding", search: { returnTo: "/text" } }))}
        >
          {rendererCopy["common.action.continue"]}
        </Button>
      </>
    );
  }
  // Whatever else went wrong gets the general message, and `onRetry` runs the same query once
  // more.
  return (
    <>
      <ValidationMessage>{rendererCopy["common.error.generic.desc"]}</ValidationMessage>
      <Button size="large" onClick={track("retry", onRetry)}>
        {rendererCopy["common.action.retry"]}
      </Button>
    </>
  );
}
