/*
 * Renders the legal sentence with its two links set into the translated text. The translation
 * holds the places for `terms` and `privacy`, so each language can order the words its own way.
 */
import { PRIVACY_POLICY_URL, TERMS_URL } from "@/packages/app-config/service-addresses";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { fillWithElements } from "@/renderer/platform/localization/fill-with-elements";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./legal-line.module.css";

export function LegalLine() {
  return (
    <p className={styles.line}>
      {fillWithElements(rendererCopy["auth.methods.legal"], {
        terms: <LegalLink name="terms" label={rendererCopy["auth.methods.legal_terms"]} href={TERMS_URL} />,
        privacy: (
          <LegalLink
            name="privacy"
            label={rendererCopy["auth.methods.legal_privacy"]}
            href={PRIVACY_POLICY_URL}
          />
        ),
      })}
    </p>
  );
}

/**
 * `track(name)` is given no action of its own: the click is reported, and the anchor itself opens
 * the address in a new tab.
 */
function LegalLink({ name, label, href }: Readonly<{ name: string; label: string; href: string }>) {
  const track = useTrackAction();
  return (
    <a href={href} target="_blank" rel="noopener noreferrer" className={styles.link} onClick={track(name)}>
      {label}
    </a>
  );
}
