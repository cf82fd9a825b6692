/*
 * Shows a labelled loading mark in the middle of a session page and registers the Warmup screen
 * view, where useWarmupReporting supplies whether that view is reported. It takes no props and
 * keeps no state itself.
 */
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useScreenView } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useWarmupReporting } from "@/renderer/design/foundation/analytics/use-warmup-reporting";
import { LoadingMark } from "@/renderer/design/foundation/brand/product-marks";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { SessionPage } from "./session-page";

export function WarmupScreen() {
  useScreenView({ name: "Warmup", isReported: useWarmupReporting() });
  return (
    <SessionPage>
      <Stack align="center">
        <LoadingMark height={32} label={rendererCopy["app.session.loading"]} delayed />
      </Stack>
    </SessionPage>
  );
}
