/*
 * Shows the small status components in their variants. Three independent pieces of state let a
 * visitor raise a count, replay a drawn mark and make a held text come and go; the rest is fixed.
 * Face pairs the presence frame with an avatar of the same size.
 */
import { type ComponentProps, useState } from "react";
import { CountBadge } from "@/renderer/design/composites/status/count-badge";
import { DoneMark } from "@/renderer/design/composites/status/done-mark";
import { PresenceAvatar } from "@/renderer/design/composites/status/presence-avatar";
import { ShimmerText } from "@/renderer/design/composites/status/shimmer-text";
import { ToneBadge } from "@/renderer/design/composites/status/tone-badge";
import { ValueHold } from "@/renderer/design/composites/status/value-hold";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { AlertIcon, CheckIcon, LockIcon } from "@/renderer/design/foundation/icons/icons";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";

export default function StatusSection() {
  // Starts just below two digits, so two presses take the badge from 8 to 10. The badges fixed at
  // 100 stay as they are for comparison.
  const [count, setCount] = useState(8);
  // Not a count that is shown: it is part of the keys of the first two marks. Going from plain-0
  // to plain-1 makes React mount a new mark, which draws from the start. The still mark has no
  // such key and stays mounted.
  const [drawing, setDrawing] = useState(0);
  // Undefined means there is nothing to show. The button swaps between that and the text, while
  // ValueHold passes its render function the text to draw, also during the exit.
  const [held, setHeld] = useState<string | undefined>("3 of 12 matches");

  return (
    <GallerySection
      title="Status"
      intro="Small signs of how many, how things stand and what has just happened."
    >
      <Example title="Count badge" note="Default and quiet.">
        <CountBadge count={count} />
        <CountBadge count={100} />
        <CountBadge count={count} variant="quiet" />
        <CountBadge count={100} variant="quiet" />
        <Button variant="secondary" size="small" onClick={() => setCount(count + 1)}>
          Add one
        </Button>
      </Example>
      <Example title="Tone badge">
        <ToneBadge>Guest</ToneBadge>
        <ToneBadge tone="success" leading={<CheckIcon size={12} />}>
          Verified
        </ToneBadge>
        <ToneBadge tone="critical" leading={<AlertIcon size={12} />}>
          Expired
        </ToneBadge>
      </Example>
      <Example title="Presence" note="Away, online in four sizes, and with a badge.">
        <Face size={40} />
        {[28, 40, 60, 80].map((size) => (
          <Face key={size} size={size} online />
        ))}
        <Face size={48} badge={<LockIcon size={8} />} />
      </Example>
      <Example title="Shimmer">
        <ShimmerText>Looking for flights to Porto…</ShimmerText>
        <ShimmerText tone="tertiary">Reading three pages…</ShimmerText>
      </Example>
      <Example title="Done mark" note="Plain, in a ring, and still.">
        <DoneMark key={`plain-${drawing}`} />
        <DoneMark key={`ring-${drawing}`} size={26} ring />
        <DoneMark size={26} ring still />
        <Button variant="secondary" size="small" onClick={() => setDrawing(drawing + 1)}>
          Draw again
        </Button>
      </Example>
      <Example title="Value hold" note="The text stays while its view leaves.">
        <Button
          variant="secondary"
          size="small"
          onClick={() => setHeld(held ? undefined : "3 of 12 matches")}
        >
          {held ? "Hide" : "Show"}
        </Button>
        <ValueHold value={held}>
          {(text, { props, style }) => (
            <span {...props} style={style}>
              {text}
            </span>
          )}
        </ValueHold>
      </Example>
    </GallerySection>
  );
}

/**
 * Children are left out of the props because the avatar is always supplied here.
 */
function Face(props: Omit<ComponentProps<typeof PresenceAvatar>, "children">) {
  // The size goes to both parts: the spread gives it to the frame, and the avatar reads it again
  // so that the two fit.
  return (
    <PresenceAvatar {...props}>
      <Avatar name="Maya Okafor" seed="Maya Okafor" size={props.size} />
    </PresenceAvatar>
  );
}
