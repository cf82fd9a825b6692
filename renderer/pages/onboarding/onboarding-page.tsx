import { useRouteContext } from "@tanstack/react-router";
import { VeskMark } from "@/renderer/design/foundation/brand/product-marks";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { AccountPage } from "@/renderer/pages/entry/account-page";
import { WarmupScreen } from "@/renderer/pages/entry/warmup-screen";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";

/** Every first sign-in on a device passes here, until the service has said whether steps are pending. */
export function OnboardingPage() {
  const { onboarding } = useRouteContext({ from: "/_account" }).session;
  const { steps, loadFailure } = useStore(onboarding);
  // It stays in view while the load is tried again.
  const lastFailure = useLastDefined(loadFailure);
  const picture = <VeskMark height={44} />;

  if (steps?.length) {
    return (
      <AccountPage
        picture={picture}
        title={rendererCopy["onboarding.unavailable.title"]}
        text={rendererCopy["onboarding.unavailable.desc"]}
      />
    );
  }
  if (steps || !lastFailure) return <WarmupScreen />;
  return (
    <AccountPage
      picture={picture}
      title={rendererCopy["onboarding.error.load"]}
      text={
        rendererCopy[lastFailure.kind === "offline" ? "common.error.connection" : "common.error.generic.desc"]
      }
    >
      <Button size="large" loading={!loadFailure} onClick={onboarding.refresh}>
        {rendererCopy["common.action.retry"]}
      </Button>
    </AccountPage>
  );
}
