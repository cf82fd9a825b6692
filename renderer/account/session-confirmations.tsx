import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { onDemand } from "@/renderer/platform/on-demand";
import { useStore } from "@/renderer/platform/state/use-store";
import type { AccountSession } from "./account-session";

const dialog = onDemand(() => import("./session-confirmation-dialog"));

/** The one dialog for every guarded change of the account. A change waits until the dialog has loaded. */
export function SessionConfirmations({ session }: Readonly<{ session: AccountSession }>) {
  const pending = useStore(session.confirmations);
  const loaded = useOpenedOnDemand(dialog, pending !== undefined, () => pending?.cancel());
  return loaded && <loaded.SessionConfirmationDialog session={session} />;
}
