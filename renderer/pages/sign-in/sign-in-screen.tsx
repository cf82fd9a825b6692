import { lazy, Suspense, useEffect, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { runTransition } from "@/renderer/design/foundation/motion/run-transition";
import { SwapTransition } from "@/renderer/design/foundation/motion/swap-transition";
import { DeveloperServerBanner } from "@/renderer/pages/entry/developer-server-banner";
import { SessionPage } from "@/renderer/pages/entry/session-page";
import { UpdateBannerFrame } from "@/renderer/pages/entry/update-banner";
import { WarmupScreen } from "@/renderer/pages/entry/warmup-screen";
import type { HostSystem } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { SignInServices } from "@/renderer/platform/sign-in/sign-in-services";
import { whenPageRests } from "@/renderer/platform/when-page-rests";
import { IntroScreen } from "./intro/intro-screen";

const log = createLogger("sign-in");

// It brings the numbering plans of the whole world.
const loadPhoneFlow = () => import("./phone/phone-sign-in-flow");
const PhoneSignInFlow = lazy(async () => ({ default: (await loadPhoneFlow()).PhoneSignInFlow }));

const TEXTING_COPY = {
  title: rendererCopy["settings.platforms.vesk_text"],
  description: rendererCopy["text_vesk.sign_in"],
};

type Props = Readonly<{
  services: SignInServices;
  system: Pick<HostSystem, "region" | "appUpdate" | "developerServers">;
  /** Somebody has signed in. The screen stays, busy, until the route's guard takes them on. */
  entering: boolean;
  /** The person came to set up texting, which needs their number. */
  isForTexting: boolean;
}>;

export function SignInScreen({ services, system, entering, isForTexting }: Props) {
  const [phoneMode, setPhoneMode] = useState(isForTexting);
  const [signingIn, setSigningIn] = useState(false);
  useEffect(prefetchPhoneFlow, []);

  if (entering && !phoneMode && !signingIn) {
    return (
      <UpdateBannerFrame update={system.appUpdate}>
        <WarmupScreen />
      </UpdateBannerFrame>
    );
  }
  return (
    <UpdateBannerFrame update={system.appUpdate}>
      {/* Around both stages, so that the intro stays until the phone flow has loaded. */}
      <Suspense fallback={<WarmupScreen />}>
        {phoneMode ? (
          <SwapTransition key="sign-in" swap="stage">
            <SessionPage>
              <PhoneSignInFlow
                phoneSignIn={services.phoneSignIn}
                directSignIn={services.directSignIn}
                region={system.region}
                entering={entering}
                copy={isForTexting ? TEXTING_COPY : undefined}
                onBack={() => runTransition(() => setPhoneMode(false))}
              />
            </SessionPage>
          </SwapTransition>
        ) : (
          <SwapTransition key="intro" swap="stage">
            <IntroScreen
              directSignIn={services.directSignIn}
              passkeySignIn={services.passkeySignIn}
              tester={services.testerSignIn}
              entering={entering}
              onPhone={() => runTransition(() => setPhoneMode(true))}
              onSigningIn={setSigningIn}
            />
          </SwapTransition>
        )}
      </Suspense>
      <DeveloperServerBanner servers={system.developerServers} />
    </UpdateBannerFrame>
  );
}

function prefetchPhoneFlow(): void {
  whenPageRests()
    .then(loadPhoneFlow)
    .catch((error: unknown) => log.warning("Could not load the phone flow ahead", { error }));
}
