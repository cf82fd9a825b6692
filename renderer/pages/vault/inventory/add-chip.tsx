/*
 * A span has no click of its own, so a press lands on the button around it. The spinner and the
 * plus share the size 12, which keeps the chip steady when `busy` changes.
 */
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { PlusIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./vault-inventory.module.css";

/** Looks like a button within one. */
export function AddChip({ busy = false }: Readonly<{ busy?: boolean }>) {
  return (
    <span className={styles.chip}>
      {busy ? <Spinner size={12} /> : <PlusIcon size={12} />}
      {rendererCopy["common.action.add"]}
    </span>
  );
}
