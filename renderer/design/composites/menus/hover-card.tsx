/*
 * Shows a card beside a trigger, either with a popup for each trigger or with one popup shared by
 * the triggers under a host. The context decides which: below a host, a trigger hands its id and
 * card to the group's handle, and the host draws whatever payload is current. The host also keeps
 * `moving`, which the group turns on when the pointer reaches another trigger while the card is
 * open, and which the end of the popup's transition turns off.
 */
import { PreviewCard } from "@base-ui/react/preview-card";
import {
  createContext,
  type ReactElement,
  type ReactNode,
  use,
  useEffect,
  useId,
  useMemo,
  useState,
} from "react";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { usePortalContainer } from "@/renderer/design/foundation/overlays/portal-container";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { POPUP_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./hover-card.module.css";
import { createHoverCardGroup, type HoverCardGroup } from "./hover-card-group";

/**
 * The omitted props are set in here: the child becomes `render`, and the group supplies the handle
 * and payload.
 */
type Props = Omit<PreviewCard.Trigger.Props, "children" | "render" | "handle" | "payload"> &
  Readonly<{
    card: ReactNode;
    disabled?: boolean;
    /** The trigger. */
    children: ReactElement;
  }>;

/** Shows `card` beside its child while the pointer or the keyboard's focus rests there. */
export function HoverCard(props: Props) {
  const group = use(HoverCardGroupContext);
  return group ? <GroupedHoverCard group={group} {...props} /> : <StandaloneHoverCard {...props} />;
}

/** The hover cards below it share one card, which glides from trigger to trigger. */
export function CardPreviewHost({ children }: Readonly<{ children: ReactNode }>) {
  const [moving, setMoving] = useState(false);
  // Made once a mount: the group remembers in its closure which triggers are held and whose card
  // is open, and a new one would forget both.
  const [group] = useState(() => createHoverCardGroup(setMoving));
  return (
    <>
      <HoverCardGroupContext value={group}>{children}</HoverCardGroupContext>
      <PreviewCard.Root handle={group.handle} onOpenChange={group.onOpenChange}>
        {({ payload }) => (
          <CardPreviewPopup moving={moving} onMoved={() => setMoving(false)}>
            {payload && (
              <FadeSwap id={payload.id} fade={moving}>
                <div>{payload.card}</div>
              </FadeSwap>
            )}
          </CardPreviewPopup>
        )}
      </PreviewCard.Root>
    </>
  );
}

/**
 * The `undefined` default is how `HoverCard` learns that there is no host above it.
 */
const HoverCardGroupContext = createContext<HoverCardGroup | undefined>(undefined);

/**
 * Spread before the caller's props, so a trigger can bring delays of its own.
 */
const HOVER_DELAYS_MS = { delay: 250, closeDelay: 100 };

function GroupedHoverCard({
  group,
  id: givenId,
  card,
  disabled,
  children,
  ...trigger
}: Props & Readonly<{ group: HoverCardGroup }>) {
  const ownId = useId();
  // Must be unique under one host, since the group holds and dismisses by id: a second trigger
  // with the same id would be blocked or closed along with the first.
  const id = givenId ?? ownId;
  // Stays the same object while the id and the card do. A card written inline is new on each
  // render, and so is its payload.
  const payload = useMemo(() => ({ id, card }), [id, card]);
  // `hold` closes this trigger's card if it is open and refuses to open it again. The function it
  // returns serves as the cleanup, so enabling, unmounting or a new id lifts the hold.
  useEffect(() => (disabled ? group.hold(id) : undefined), [group, id, disabled]);
  // The primitive misses a trigger that goes while another comes, as in a list that scrolls.
  useEffect(() => () => group.dismiss(id), [group, id]);
  return (
    <PreviewCard.Trigger
      handle={group.handle}
      id={id}
      payload={payload}
      render={children}
      {...HOVER_DELAYS_MS}
      {...trigger}
    />
  );
}

function StandaloneHoverCard({ card, disabled, children, ...trigger }: Props) {
  // Controlled here so that a disabled card can be shut: an opening while `disabled` is set back
  // to false during the render, before it reaches the screen.
  const [open, setOpen] = useState(false);
  // A card that doesn't show never hears that the pointer has left, and would appear once it is enabled again.
  if (open && disabled) setOpen(false);
  return (
    <PreviewCard.Root open={open} onOpenChange={setOpen}>
      <PreviewCard.Trigger render={children} {...HOVER_DELAYS_MS} {...trigger} />
      <CardPreviewPopup>{card}</CardPreviewPopup>
    </PreviewCard.Root>
  );
}

/**
 * Only the host passes `moving` and `onMoved`; a standalone card has nowhere to glide.
 */
type PopupProps = Readonly<{ moving?: boolean; onMoved?(): void; children: ReactNode }>;

function CardPreviewPopup({ moving, onMoved, children }: PopupProps) {
  return (
    <PreviewCard.Portal container={usePortalContainer()}>
      <PreviewCard.Positioner
        className={classNames(POPUP_STYLES.positioner, moving && styles.moving)}
        side="inline-end"
        sideOffset={8}
        onTransitionEnd={(event) => {
          // Transitions bubble, so one that ends inside the card arrives here too and would cut
          // the glide short. Only the positioner's own counts.
          if (event.target === event.currentTarget) onMoved?.();
        }}
      >
        <PreviewCard.Popup className={classNames(POPUP_STYLES.surface, styles.card)}>
          {children}
        </PreviewCard.Popup>
      </PreviewCard.Positioner>
    </PreviewCard.Portal>
  );
}
