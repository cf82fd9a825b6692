/*
 * Asks for the piece as soon as it mounts and renders one of three things: the children once the
 * module is there, the fallback during the first load, or an error with a retry button after a
 * failure.
 */
import { type ReactNode, useState } from "react";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./piece-on-demand.module.css";
import { type AwaitedPiece, useOnDemand } from "./use-on-demand";

type Props<Module> = Readonly<{
  piece: AwaitedPiece<Module>;
  /** What stands there while it loads. */
  fallback?: ReactNode;
  children(module: Module): ReactNode;
}>;

/** A piece of a page. If it doesn't load, its place says so and offers to try again. */
export function PieceOnDemand<Module extends object>({ piece, fallback, children }: Props<Module>) {
  // Stays true from the first failure on, so that a retry keeps the button instead of going back
  // to the fallback.
  const [hasFailed, setFailed] = useState(false);
  const [isTrying, setTrying] = useState(true);
  const module = useOnDemand(piece, isTrying, () => {
    setFailed(true);
    // Needed for the retry: only a change from false to true makes useOnDemand load again.
    setTrying(false);
  });
  if (module) return children(module);
  if (!hasFailed) return fallback;
  return (
    <div className={styles.failure}>
      <ValidationMessage>{rendererCopy["common.error.generic.desc"]}</ValidationMessage>
      <Button variant="secondary" size="small" loading={isTrying} onClick={() => setTrying(true)}>
        {rendererCopy["common.action.retry"]}
      </Button>
    </div>
  );
}
