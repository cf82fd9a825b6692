import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";

/** What leads a row that does something by itself: its icon, and a spinner while it does. */
export function BusyIcon({ icon: Icon, busy }: Readonly<{ icon: IconComponent; busy: boolean }>) {
  return <FadeSwap id={busy ? "busy" : "icon"}>{busy ? <Spinner size={16} /> : <Icon size={18} />}</FadeSwap>;
}
