import { ProviderLogo } from "@/renderer/brands/provider-logo";
import { KeyIcon } from "@/renderer/design/foundation/icons/icons";
import type { ConfirmationChoice } from "@/renderer/platform/sign-in/confirmation-choices";
import styles from "./method-art.module.css";

/** A tile with the sign of the way in which the person confirms. */
export function MethodArt({ method }: Pick<ConfirmationChoice, "method">) {
  return (
    <span className={styles.tile}>
      {method === "passkey" ? (
        <KeyIcon size={30} />
      ) : (
        <ProviderLogo provider={method === "email" ? "mail" : method} size={method === "email" ? 40 : 34} />
      )}
    </span>
  );
}
