import { useId } from "react";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { NoticeBar } from "@/renderer/design/foundation/notices/notice-bar";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { TesterSignIn } from "@/renderer/platform/sign-in/tester-sign-in";
import styles from "./intro-screen.module.css";
import { LegalLine } from "./legal-line";
import { StillHero } from "./still-hero";
import { useWelcomeSignIn, type WelcomeSignIn, type WelcomeSignInOptions } from "./use-welcome-sign-in";
import { WelcomeMethods } from "./welcome-methods";

type Props = WelcomeSignInOptions & Readonly<{ tester: TesterSignIn; onPhone(): void }>;

export function IntroScreen({ tester, onPhone, ...options }: Props) {
  const signIn = useWelcomeSignIn(options);
  const headingId = useId();
  return (
    <AnalyticsScreen
      name="Onboarding"
      properties={{ step_id: signIn.running ? "authentication_methods" : "intro" }}
    >
      <main className={styles.intro}>
        <StillHero />
        <h1 id={headingId} className={styles.heading}>
          {onOneLine(rendererCopy["onboarding.intro.welcome"])}
        </h1>
        <div className={styles.methods}>
          <WelcomeMethods
            signIn={signIn}
            entering={options.entering}
            tester={tester}
            headingId={headingId}
            onPhone={onPhone}
          />
          <LegalLine />
        </div>
        <WelcomeFailureNotice signIn={signIn} />
      </main>
    </AnalyticsScreen>
  );
}

function WelcomeFailureNotice({ signIn: { failure, dismiss } }: Readonly<{ signIn: WelcomeSignIn }>) {
  const content = failure
    ? { message: failure, dismiss: { label: rendererCopy["common.action.dismiss"], onClick: dismiss } }
    : undefined;
  return <NoticeBar open={content !== undefined} content={content} className={styles.notice} />;
}

/** Chinese and Japanese put no spaces between words. */
const BREAK_WITHOUT_SPACE =
  /(?<=[\p{sc=Han}\p{sc=Hira}\p{sc=Kana}])\n|\n(?=[\p{sc=Han}\p{sc=Hira}\p{sc=Kana}])/gu;

function onOneLine(text: string): string {
  return text.replace(BREAK_WITHOUT_SPACE, "").replaceAll("\n", " ");
}
