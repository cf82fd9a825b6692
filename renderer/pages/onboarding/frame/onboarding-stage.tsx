import { createContext, type ReactNode, type Ref } from "react";
import styles from "./onboarding-stage.module.css";

/** Whether the flow stands within a page, whose main landmark is another. */
export const OnboardingStageContext = createContext(false);

type Props = Readonly<{ ref?: Ref<HTMLDivElement>; children: ReactNode }>;

/** Gives a flow the room of a dialog or of a pane. Otherwise it takes that of the window. */
export function OnboardingStage({ ref, children }: Props) {
  return (
    <div ref={ref} tabIndex={-1} className={styles.stage}>
      <OnboardingStageContext value={true}>{children}</OnboardingStageContext>
    </div>
  );
}
