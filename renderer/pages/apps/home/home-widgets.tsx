import type { AccountSession } from "@/renderer/account/account-session";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import type { AppViews } from "@/renderer/platform/host/app-views";
import { onDemand } from "@/renderer/platform/on-demand";
import { MessagePinsProvider } from "@/renderer/transcript/pins/message-pins";
import { useHomeWidgetPins } from "./use-home-widget-pins";

const homeRow = onDemand(() => import("./home-row"));

type Props = Readonly<{
  session: AccountSession;
  appViews: AppViews | undefined;
  /** It keeps its state, for when it shows again. */
  isHidden: boolean;
}>;

/** What is on Home, above the chat list. It loads with the first pin. */
export function HomeWidgets({ session, appViews, isHidden }: Props) {
  const pins = useHomeWidgetPins(session);
  const hasPins = Boolean(pins.apps?.length || pins.messagePins?.remote.length);
  const loaded = useOnDemand(homeRow, hasPins);
  return (
    loaded && (
      <div hidden={isHidden}>
        <MessagePinsProvider value={pins.messagePins}>
          <loaded.HomeRow {...{ session, appViews, pins }} />
        </MessagePinsProvider>
      </div>
    )
  );
}
