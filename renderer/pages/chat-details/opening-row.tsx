import { type ReactNode, useState } from "react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { Row, type RowProps } from "@/renderer/design/composites/fields/row";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";

type Props = Omit<RowProps, "onClick" | "opens"> &
  Readonly<{
    /** What pressing it is reported as, and then the page. */
    action: string;
    screen: string;
    page: ReactNode;
  }>;

/** A row that leads to a page of its own. */
export function OpeningRow({ action, screen, page, ...row }: Props) {
  const [isOpen, setOpen] = useState(false);
  const track = useTrackAction();
  return (
    <>
      <Row {...row} opens onClick={track(action, () => setOpen(true))} />
      <Dialog panel size="compact" open={isOpen} onOpenChange={setOpen}>
        <AnalyticsScreen name={screen}>{page}</AnalyticsScreen>
      </Dialog>
    </>
  );
}
