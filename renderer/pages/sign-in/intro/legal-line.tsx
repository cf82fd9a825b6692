import { PRIVACY_POLICY_URL, TERMS_URL } from "@/packages/app-config/service-addresses";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./legal-line.module.css";

const LEGAL_LINKS = {
  terms: { label: rendererCopy["auth.methods.legal_terms"], href: TERMS_URL },
  privacy: { label: rendererCopy["auth.methods.legal_privacy"], href: PRIVACY_POLICY_URL },
};

export function LegalLine() {
  const track = useTrackAction();
  // Each language puts the links where its sentence needs them. The markers show where that is.
  const pieces = rendererCopy["auth.methods.legal"]({ terms: "\0terms\0", privacy: "\0privacy\0" }).split(
    "\0",
  );
  return (
    <p className={styles.line}>
      {pieces.map((piece, index) => {
        if (index % 2 === 0) return piece;
        const name = piece === "terms" ? "terms" : "privacy";
        const { label, href } = LEGAL_LINKS[name];
        return (
          <a
            key={name}
            href={href}
            target="_blank"
            rel="noopener noreferrer"
            className={styles.link}
            onClick={track(name)}
          >
            {label}
          </a>
        );
      })}
    </p>
  );
}
