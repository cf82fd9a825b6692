/*
 * Renders the links to the terms and the privacy policy, each opening in a new tab and tracked
 * when clicked.
 */
import { PRIVACY_POLICY_URL, TERMS_URL } from "@/packages/app-config/service-addresses";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./legal-links.module.css";

/**
 * The action serves as both the React key and the tracked name, so it has to be unique within the
 * list.
 */
const LINKS = [
  { action: "terms", label: rendererCopy["settings.terms"], href: TERMS_URL },
  { action: "privacy", label: rendererCopy["settings.privacy"], href: PRIVACY_POLICY_URL },
];

export function LegalLinks() {
  const track = useTrackAction();
  return (
    <p className={styles.links}>
      {LINKS.map(({ action, label, href }) => (
        <a key={action} href={href} target="_blank" rel="noopener noreferrer" onClick={track(action)}>
          {label}
        </a>
      ))}
    </p>
  );
}
