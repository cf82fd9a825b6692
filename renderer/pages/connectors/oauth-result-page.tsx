/*
 * Shows a fixed progress line with a hint below it, without state or logic of its own.
 */
import { Stack } from "@/renderer/design/composites/fields/stack";
import { ShimmerText } from "@/renderer/design/composites/status/shimmer-text";
import { Text } from "@/renderer/design/foundation/typography/text";
import { SessionPage } from "@/renderer/pages/session/session-page";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** Mostly gone before anyone has read it. */
export function OAuthResultPage() {
  // The status role is on the stack, so both texts form one live region, which the route's test
  // also looks up.
  return (
    <SessionPage>
      <Stack gap="sm" align="center" role="status">
        <ShimmerText>{rendererCopy["gmail.connect.connecting"]}</ShimmerText>
        <Text tone="tertiary">{rendererCopy["gmail.connect.callback_hint"]}</Text>
      </Stack>
    </SessionPage>
  );
}
