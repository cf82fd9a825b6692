/*
 * Two plain states for the pages of a workspace: a spinner, and a failure with a button to try
 * again. Neither fetches anything, so the caller owns the requests and passes in `retrying` and
 * `retry`.
 */
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { Text } from "@/renderer/design/foundation/typography/text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

export function WorkspacePageLoading() {
  return (
    <CenterBox>
      <Spinner label={rendererCopy["app.session.loading"]} />
    </CenterBox>
  );
}

type Props = Readonly<{
  /** The person is a member, and only the way in failed. */
  joined: boolean;
  /**
   * True while a request runs, which shows the button as loading.
   */
  retrying: boolean;
  retry(): void;
}>;

/**
 * With `joined` there is a heading that says so, and the text speaks of a failed opening. Without
 * it the heading is left out and the text says that the invitation is unavailable.
 */
export function WorkspacePageUnavailable({ joined, retrying, retry }: Props) {
  const track = useTrackAction();
  return (
    <CenterBox>
      <Stack gap="sm" align="center">
        {joined && <Heading>{rendererCopy["workspace.invitation.joined"]}</Heading>}
        <Text>
          {rendererCopy[joined ? "workspace.invitation.open_failed" : "workspace.invitation.unavailable"]}
        </Text>
        <Button variant="secondary" loading={retrying} onClick={track("retry", () => retry())}>
          {rendererCopy["common.action.retry"]}
        </Button>
      </Stack>
    </CenterBox>
  );
}
