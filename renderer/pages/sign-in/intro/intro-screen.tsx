/*
 * Lays out the first page of sign-in: heading, sign-in methods, legal line, an animated hero and a
 * notice for failures. One sign-in state is made here and handed to both the methods and the
 * notice, so a failure in the one shows in the other. The hero is loaded apart from the page and
 * reaches the page's elements through refs, so the page renders in full while the hero is still
 * missing.
 */
import { createRef, useId, useState } from "react";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { NoticeBar } from "@/renderer/design/foundation/notices/notice-bar";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { WINDOW_TOP_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";
import type { TesterSignIn } from "@/renderer/platform/sign-in/tester-sign-in";
import { whenPageRests } from "@/renderer/platform/when-page-rests";
import styles from "./intro-screen.module.css";
import { LegalLine } from "./legal-line";
import { useWelcomeSignIn, type WelcomeSignIn, type WelcomeSignInOptions } from "./use-welcome-sign-in";
import { WelcomeMethods } from "./welcome-methods";

// The person can sign in without it, and before it.
const introHero = onDemand(async () => {
  // The import is not even requested until this settles, so loading the hero doesn't compete with
  // the page's first work.
  await whenPageRests();
  return import("./hero/intro-hero");
});

type Props = WelcomeSignInOptions & Readonly<{ tester: TesterSignIn; onPhone(): void }>;

export function IntroScreen({ tester, onPhone, ...options }: Props) {
  const signIn = useWelcomeSignIn(options);
  const headingId = useId();
  const loaded = useOnDemand(introHero);
  // State with an initializer, and no setter, keeps one object of refs for the screen's whole
  // life. The hero thus gets the same `screen` on every render, and an effect that depends on it
  // isn't run anew.
  const [screen] = useState(() => ({
    page: createRef<HTMLElement>(),
    content: createRef<HTMLDivElement>(),
    heading: createRef<HTMLHeadingElement>(),
    methods: createRef<HTMLDivElement>(),
  }));
  // The step that analytics sees follows `signIn.running`: it is `authentication_methods` while a
  // method runs and `intro` again when none does.
  return (
    <AnalyticsScreen
      name="Onboarding"
      properties={{ step_id: signIn.running ? "authentication_methods" : "intro" }}
    >
      <main ref={screen.page} className={classNames(styles.intro, WINDOW_TOP_STYLE)}>
        <div ref={screen.content} className={styles.content}>
          <div className={styles.top}>
            <h1 ref={screen.heading} id={headingId} className={styles.heading}>
              {onOneLine(rendererCopy["onboarding.intro.welcome"])}
            </h1>
          </div>
          <div ref={screen.methods} className={styles.methods}>
            <WelcomeMethods
              signIn={signIn}
              entering={options.entering}
              tester={tester}
              headingId={headingId}
              onPhone={onPhone}
            />
            <LegalLine />
          </div>
        </div>
        {loaded && <loaded.IntroHero screen={screen} />}
        <WelcomeFailureNotice signIn={signIn} />
      </main>
    </AnalyticsScreen>
  );
}

function WelcomeFailureNotice({ signIn: { failure, dismiss } }: Readonly<{ signIn: WelcomeSignIn }>) {
  // Without a failure there is no content, which also closes the bar. Dismissing clears the failed
  // attempt itself, so the bar closes by way of the state.
  const content = failure
    ? { message: failure, dismiss: { label: rendererCopy["common.action.dismiss"], onClick: dismiss } }
    : undefined;
  return <NoticeBar open={content !== undefined} content={content} className={styles.notice} />;
}

/** Chinese and Japanese put no spaces between words. */
const BREAK_WITHOUT_SPACE =
  /(?<=[\p{sc=Han}\p{sc=Hira}\p{sc=Kana}])\n|\n(?=[\p{sc=Han}\p{sc=Hira}\p{sc=Kana}])/gu;

/**
 * The order matters: breaks beside Han or kana go first, and those left become spaces.
 * "Welcome\nback" gives "Welcome back", while "你好\n世界" gives "你好世界". One such character on either
 * side of the break is enough to drop it.
 */
function onOneLine(text: string): string {
  return text.replace(BREAK_WITHOUT_SPACE, "").replaceAll("\n", " ");
}
