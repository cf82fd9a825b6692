import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import styles from "./card-action-row.module.css";

export type CardAction = Readonly<{
  label: string;
  accessibleName?: string;
  busy?: boolean;
  disabled?: boolean;
  onPress(): void;
}>;

type Props = Readonly<{ action?: CardAction; secondaryAction?: CardAction }>;

/** What can be done about a card. The buttons keep their looks while the row closes, and then do nothing. */
export function CardActionRow({ action, secondaryAction }: Props) {
  const isOpen = Boolean(action || secondaryAction);
  const shown = useLastDefined(isOpen ? { action, secondaryAction } : undefined);
  return (
    <Reveal open={isOpen} together>
      {shown && (
        <FadeSwap id={`${shown.action?.label}\n${shown.secondaryAction?.label}`} className={styles.swap}>
          <span className={styles.row}>
            {shown.action && (
              <Button className={styles.primary} {...buttonProps(shown.action, action)}>
                {shown.action.label}
              </Button>
            )}
            {shown.secondaryAction && (
              <Button
                variant="tertiary"
                size="small"
                {...buttonProps(shown.secondaryAction, secondaryAction)}
              >
                {shown.secondaryAction.label}
              </Button>
            )}
          </span>
        </FadeSwap>
      )}
    </Reveal>
  );
}

function buttonProps(
  { accessibleName, busy = false, disabled }: CardAction,
  current: CardAction | undefined,
) {
  return { "aria-label": accessibleName, loading: busy, disabled, onClick: () => current?.onPress() };
}
