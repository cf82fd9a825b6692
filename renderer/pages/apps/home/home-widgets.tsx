import type { AccountSession } from "@/renderer/account/account-session";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import type { AppViews } from "@/renderer/platform/host/app-views";
import { onDemand } from "@/renderer/platform/on-demand";
import { MessagePinsProvider } from "@/renderer/transcript/pins/message-pins";
import styles from "./home-row.module.css";
import { useHomeWidgetPins } from "./use-home-widget-pins";

const homeRow = onDemand(() => import("./home-row"));

const SIDE_PX = 108;

type Props = Readonly<{
  session: AccountSession;
  appViews: AppViews | undefined;
  /** It keeps its state, for when it shows again. */
  isHidden: boolean;
}>;

/** What is on Home, above the chat list. It loads with the first pin. */
export function HomeWidgets({ session, appViews, isHidden }: Props) {
  const pins = useHomeWidgetPins(session);
  const hasApps = Boolean(pins.apps?.length);
  const hasPins = hasApps || Boolean(pins.messagePins?.remote.length);
  const loaded = useOnDemand(homeRow, hasPins);
  return (
    <div hidden={isHidden}>
      {loaded ? (
        <MessagePinsProvider value={pins.messagePins}>
          <loaded.HomeRow {...{ session, appViews, pins }} isOpen={hasPins} side={SIDE_PX} />
        </MessagePinsProvider>
      ) : (
        // The chats below have their places while it loads.
        hasPins && (
          <div className={styles.row}>
            <div
              className={styles.room}
              style={{ blockSize: SIDE_PX }}
              data-labelled={hasApps || undefined}
            />
          </div>
        )
      )}
    </div>
  );
}
