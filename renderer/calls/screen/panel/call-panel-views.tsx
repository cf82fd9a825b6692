import type { ReactNode } from "react";
import { NavStack } from "@/renderer/design/composites/dialogs/nav-stack";
import { NavStackContext } from "@/renderer/design/composites/dialogs/nav-stack-context";
import type { NavStackModel } from "@/renderer/design/composites/dialogs/nav-stack-model";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./call-side-panel.module.css";

type Props = Readonly<{
  /** There is a call beside the panel. */
  active: boolean;
  open: boolean;
  showsPeople: boolean;
  chatStack: NavStackModel;
  peopleStack: NavStackModel;
  people: ReactNode;
  close(): void;
  /** The thread's page. */
  children: ReactNode;
}>;

/** The thread's page, and the call's people over it while they show. */
export function CallPanelViews(props: Props) {
  const { active, open, showsPeople, chatStack, peopleStack, people, close, children } = props;
  return (
    <>
      <div data-call-view className={styles.view} inert={showsPeople}>
        <NavStack
          stack={chatStack}
          shown={!active || (open && !showsPeople)}
          title={active ? rendererCopy["thread_settings.thread"] : undefined}
          onClose={active ? close : undefined}
        >
          {/* Without a call, what the page opens has nothing to stay within. */}
          <NavStackContext value={active ? chatStack.host : undefined}>
            <div className={styles.thread}>{children}</div>
          </NavStackContext>
        </NavStack>
      </div>
      {showsPeople && (
        <div data-call-view className={styles.view}>
          <NavStack
            stack={peopleStack}
            shown={open}
            title={rendererCopy["group_call.people"]}
            onClose={close}
          >
            <div className={styles.people}>{people}</div>
          </NavStack>
        </div>
      )}
    </>
  );
}
