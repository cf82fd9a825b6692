import { SpeakingRing } from "@/renderer/calls/controls/speaking-ring";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { HandIcon } from "@/renderer/design/foundation/icons/icons";
import { TruncatedText } from "@/renderer/design/foundation/typography/truncated-text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { AssistantBubble } from "./assistant-bubble";
import {
  AssistantInviteButton,
  AssistantPersonalControls,
  AssistantSharedControls,
} from "./assistant-controls";
import { AssistantOrb } from "./assistant-orb";
import styles from "./assistant-tile.module.css";
import { readAssistantTile } from "./assistant-tile-model";

type Props = Readonly<{
  call: GroupCallController;
  state: GroupCallState;
  /** The person may manage the assistant. */
  manages?: boolean;
  /** It is a group's call, rather than the person's own with the assistant. */
  shared?: boolean;
  /** In the middle of the stage, rather than small in a corner. */
  centered?: boolean;
  /** The height that there is for a tile in the middle, in pixels. */
  fits?: number | undefined;
}>;

/** The assistant in a call: what it is doing, and what one can do about it. */
export function AssistantTile(props: Props) {
  const { call, state, manages = true, shared = false, centered = false, fits } = props;
  const layout = centered ? CENTRE : CORNER;
  const { vesk, away, silenced, live, status, bubble, speaking, changing, invites, actions } =
    readAssistantTile(state, { shared, manages, bubbles: layout.bubbles });
  return (
    <div data-layout={centered ? "centre" : "corner"} className={styles.tile}>
      <div className={styles.stand}>
        <AssistantOrb {...{ call, live, away, silenced }} size={layout.orbFor(fits)} swell={layout.swell} />
        <span className={styles.halo}>
          <SpeakingRing speaking={speaking} />
        </span>
        {vesk?.isHandRaised && (
          <span role="img" aria-label={rendererCopy["group_call.tile.hand_raised"]} className={styles.hand}>
            <HandIcon size={layout.hand} />
          </span>
        )}
      </div>
      <div className={styles.lines}>
        <span className={styles.name}>{rendererCopy["chat.agent.name"]}</span>
        <TruncatedText className={styles.status}>
          <AnimatedText shimmer={status.endsWith("…")}>{status}</AnimatedText>
        </TruncatedText>
        {bubble && <AssistantBubble key={bubble.id} bubble={bubble} />}
      </div>
      {invites && <AssistantInviteButton call={call} changing={changing} />}
      {actions.kind === "personal" && (
        <AssistantPersonalControls {...{ call, state, silenced, changing }} vesk={actions.vesk} />
      )}
      {actions.kind === "shared" && (
        <AssistantSharedControls {...{ call, state, silenced, changing }} {...actions} />
      )}
    </div>
  );
}

type TileLayout = Readonly<{
  bubbles: boolean;
  orbFor(height: number | undefined): number;
  swell: number;
  /** Of the raised hand's icon. */
  hand: number;
}>;

const SMALLEST_ORB = 40;
const SMALL_ORB = 96;
const LARGEST_ORB = 240;
/** What the name, the status and the controls take below it, and a remark above. */
const AROUND_ORB = 260;
/** The same without room for a remark. */
const CLOSE_AROUND_ORB = 132;

const CENTRE: TileLayout = {
  bubbles: true,
  orbFor: (height = LARGEST_ORB + AROUND_ORB) =>
    Math.max(
      SMALLEST_ORB,
      Math.min(SMALL_ORB, Math.floor(height - CLOSE_AROUND_ORB)),
      Math.min(LARGEST_ORB, Math.floor(height - AROUND_ORB)),
    ),
  swell: 0.12,
  hand: 18,
};
const CORNER: TileLayout = { bubbles: true, orbFor: () => 40, swell: 0.1, hand: 10 };
