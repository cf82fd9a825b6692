/*
 * Lists facts about the running client, taken from the detected platform. It keeps no state, and
 * the desktop adds its version and kind of window to what the others show.
 */
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Platform } from "@/renderer/platform/platform";
import styles from "./first-screen.module.css";

/** Says what the client runs on, until people can sign in. */
export function FirstScreen({ platform }: Readonly<{ platform: Platform }>) {
  // The check on the kind also narrows the type, which gives access to appVersion and windowKind.
  // Labels are found by a key built from the value: the kind "desktop" reads
  // "start.platform.desktop".
  return (
    <main className={styles.screen}>
      <div className={styles.strip} />
      <h1 className={styles.title}>{rendererCopy["start.title"]}</h1>
      <dl className={styles.facts}>
        {platform.kind === "desktop" && (
          <>
            <Fact name={rendererCopy["start.version"]} value={platform.appVersion} />
            <Fact
              name={rendererCopy["start.window"]}
              value={rendererCopy[`start.window.${platform.windowKind}`]}
            />
          </>
        )}
        <Fact name={rendererCopy["start.platform"]} value={rendererCopy[`start.platform.${platform.kind}`]} />
        <Fact name={rendererCopy["start.language"]} value={rendererCopy["start.language.name"]} />
        <Fact name={rendererCopy["start.service"]} value={platform.apiBaseUrl} />
      </dl>
    </main>
  );
}

/**
 * The bdi element keeps a value such as a web address from being reordered by the direction of the
 * text around it.
 */
function Fact({ name, value }: Readonly<{ name: string; value: string }>) {
  return (
    <div className={styles.fact}>
      <dt>{name}</dt>
      <dd>
        <bdi>{value}</bdi>
      </dd>
    </div>
  );
}
