/*
 * Connects the route to the sign-in screen: the session tells whether the person is entering, and
 * the search parameter whether they came for texting.
 */
import { getRouteApi } from "@tanstack/react-router";
import { useState } from "react";
import { useStore } from "@/renderer/platform/state/use-store";
import { SignInScreen } from "./sign-in-screen";

const route = getRouteApi("/sign-in");

export function SignInPage() {
  const { sessions, signIn, host } = route.useRouteContext();
  const { returnTo } = route.useSearch();
  const snapshot = useStore(sessions);
  const entering = snapshot.kind !== "signed-out";
  // Decided at the first render and then kept, so a later snapshot without forGood can't bring the
  // passkey back while the page is shown.
  const [services] = useState(() =>
    snapshot.kind === "signed-out" && snapshot.forGood ? { ...signIn, passkeySignIn: undefined } : signIn,
  );
  return (
    <SignInScreen
      services={services}
      system={host.system}
      entering={entering}
      isForTexting={returnTo === "/text"}
    />
  );
}
