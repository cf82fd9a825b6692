import { type ReactNode, useMemo } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { CallSidePanel } from "@/renderer/calls/screen/panel/call-side-panel";
import { useNavStackModel } from "@/renderer/design/composites/dialogs/use-nav-stack-model";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { ConnectingAnimation } from "@/renderer/design/foundation/content/connecting-animation";
import { PieceOnDemand } from "@/renderer/design/foundation/on-demand/piece-on-demand";
import { PlaceBesideCallContext } from "@/renderer/pages/window-context/calls/call-contexts";
import type { HostMedia } from "@/renderer/platform/host/host";
import { onDemand } from "@/renderer/platform/on-demand";
import { useShellCalls } from "./shell-calls";

export const callScreen = onDemand(() => import("./call-screen"));

type Props = Readonly<{ session: AccountSession; media: HostMedia; children: ReactNode }>;

/** Lets the open thread's call have the window, with the thread's page in a panel beside it. */
export function CallScreenLayout({ session, media, children }: Props) {
  const { groupCalls, screenThreadId: threadId, panel } = useShellCalls();
  const chatStack = useNavStackModel();
  const peopleStack = useNavStackModel();
  const hasScreen = groupCalls !== undefined && threadId !== undefined;
  const isHidden = panel.shown !== "chat";
  const place = useMemo(
    () => (hasScreen ? { stack: chatStack, isHidden, show: () => panel.show("chat") } : undefined),
    [hasScreen, chatStack, isHidden, panel],
  );
  return (
    <CallSidePanel
      shown={hasScreen ? panel.shown : undefined}
      onClose={panel.close}
      {...{ chatStack, peopleStack }}
      call={
        hasScreen && (
          <PieceOnDemand
            piece={callScreen}
            fallback={
              <CenterBox>
                <ConnectingAnimation />
              </CenterBox>
            }
          >
            {({ CallScreen }) => (
              <CallScreen
                {...{ session, media, groupCalls, threadId, panel }}
                peopleHost={peopleStack.host}
              />
            )}
          </PieceOnDemand>
        )
      }
      people={
        hasScreen && (
          <PieceOnDemand piece={callScreen}>
            {({ CallPeopleList }) => <CallPeopleList call={groupCalls.call} />}
          </PieceOnDemand>
        )
      }
    >
      <PlaceBesideCallContext value={place}>{children}</PlaceBesideCallContext>
    </CallSidePanel>
  );
}
