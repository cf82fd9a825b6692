import { getRouteApi } from "@tanstack/react-router";
import { useStore } from "@/renderer/platform/state/use-store";
import { SignInScreen } from "./sign-in-screen";

const route = getRouteApi("/sign-in");

export function SignInPage() {
  const { sessions, signIn, host } = route.useRouteContext();
  const { returnTo } = route.useSearch();
  const entering = useStore(sessions).kind !== "signed-out";
  return (
    <SignInScreen
      services={signIn}
      system={host.system}
      entering={entering}
      isForTexting={returnTo === "/text"}
    />
  );
}
