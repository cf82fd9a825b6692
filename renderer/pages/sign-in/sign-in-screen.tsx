/*
 * Switches the signed-out page between a warm-up screen, the intro and the phone flow, all inside
 * the same update banner frame. Two pieces of local state steer it: `phoneMode`, which the
 * children flip through callbacks, and `signingIn`, which the intro reports. The phone flow is a
 * separately loaded module, so asking for it and showing it are two moments, and the branches
 * below cover the gap between them.
 */
import { useEffect, useState } from "react";
import { runTransition } from "@/renderer/design/foundation/motion/run-transition";
import { SwapTransition } from "@/renderer/design/foundation/motion/swap-transition";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { DeveloperServerBanner } from "@/renderer/pages/session/developer-server-banner";
import { SessionPage } from "@/renderer/pages/session/session-page";
import { UpdateBannerFrame } from "@/renderer/pages/session/update-banner";
import { WarmupScreen } from "@/renderer/pages/session/warmup-screen";
import type { HostSystem } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";
import type { SignInServices } from "@/renderer/platform/sign-in/sign-in-services";
import { whenPageRests } from "@/renderer/platform/when-page-rests";
import { IntroScreen } from "./intro/intro-screen";

// It brings the numbering plans of the whole world.
const phoneSignIn = onDemand(() => import("./phone/phone-sign-in-flow"));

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
  // `isForTexting` gives just the starting value. Going back from the phone flow shows the intro
  // even to somebody who came for texting.
  const [phoneMode, setPhoneMode] = useState(isForTexting);
  // Set by the intro while a sign-in of its own runs. It keeps the intro in place when `entering`
  // turns true, where the warm-up screen would otherwise replace it.
  const [signingIn, setSigningIn] = useState(false);
  // `void` makes the effect return undefined. React would take a returned promise for a cleanup
  // function.
  useEffect(() => void whenPageRests().then(phoneSignIn.fetchAhead), []);
  const phone = useOpenedOnDemand(phoneSignIn, phoneMode, () => setPhoneMode(false));

  // In phone mode the warm-up shows just for texting with the flow still loading; without texting,
  // the intro below bridges that wait. Outside phone mode it shows when `entering` is true though
  // the intro reported no sign-in.
  if (phoneMode ? isForTexting && !phone : entering && !signingIn) {
    return (
      <UpdateBannerFrame update={system.appUpdate}>
        <WarmupScreen />
      </UpdateBannerFrame>
    );
  }
  return (
    <UpdateBannerFrame update={system.appUpdate}>
      {/* The intro stays until the phone flow has loaded. */}
      {phoneMode && phone ? (
        <SwapTransition key="sign-in" swap="stage">
          <SessionPage>
            <phone.PhoneSignInFlow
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
      <DeveloperServerBanner servers={system.developerServers} />
    </UpdateBannerFrame>
  );
}
