/*
 * Shows how near the assistant is to speaking up in a topic, and the policy behind it. The section
 * sums up the activity in a sentence on its readiness, the level and the charge. Its first row
 * leads to PolicyPage, which gets the same object and lays out the policy text, the revisions and
 * the last attention. The values are only read here, and all of them come in through activity.
 */
import { use } from "react";
import type { TopicActivity } from "@/renderer/chat/model/goals";
import { isProactivityLevel } from "@/renderer/chat/model/thread-settings";
import { DialogBody, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { TextArea } from "@/renderer/design/composites/fields/text-area";
import { PolicyIcon } from "@/renderer/design/foundation/icons/icons";
import { Text } from "@/renderer/design/foundation/typography/text";
import { OpeningRow } from "@/renderer/pages/chat-details/opening-row";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import { formatCharge, formatTopicNumber, formatTopicTime } from "./topic-facts";
import styles from "./topic-info.module.css";

type Props = Readonly<{ activity: TopicActivity }>;

/** When the assistant will speak up on its own. */
export function TopicActivitySection({ activity }: Props) {
  const { settings, attention, threshold, ambientReady } = activity;
  // A level that isProactivityLevel doesn't accept shows as it came, and the policy page then
  // leaves out the note on cadence.
  const { excitability: level } = settings;
  // A potential of 3 against a threshold of 12 previews as 25%. Without a threshold, hours is
  // undefined, so the row has no detail and stays at 0%.
  const charge = formatCharge(attention.potential, threshold);
  // Off is asked first, so a topic at that level reads as ambient_off even when ambientReady is
  // true. The word becomes part of a copy key, so each of the three needs a text under topic_info.
  const readiness = level === "off" ? "ambient_off" : ambientReady ? "ready" : "charging";
  return (
    <OptionGroup description={rendererCopy[`topic_info.${readiness}`]}>
      <OpeningRow
        leading={<PolicyIcon size={18} />}
        title={rendererCopy["topic_info.activity_policy"]}
        action="topic_info_policy"
        screen="TopicInfoPolicy"
        page={<PolicyPage activity={activity} />}
      />
      <Row
        title={rendererCopy["topic_info.excitability"]}
        preview={isProactivityLevel(level) ? rendererCopy[`topic_info.excitability.${level}`] : level}
      />
      <Row title={rendererCopy["topic_info.potential"]} detail={charge.hours} preview={charge.percentage} />
    </OptionGroup>
  );
}

function PolicyPage({ activity }: Props) {
  // These are two separate counts: revision belongs to the policy and attention.revision to the
  // attention state, and each has its own row below.
  const { settings, attention, policy, revision } = activity;
  const { excitability: level } = settings;
  const title = rendererCopy["topic_info.activity_policy"];
  // The time format is read in the middle of the JSX, which use allows, as it isn't bound to the
  // top level like other hooks. The page renders again when the context's format changes.
  return (
    <>
      <DialogHeader title={title} />
      <DialogBody>
        <TextArea readOnly label={title} size="regular" rows={5} value={policy} />
        <Text tone="tertiary" className={styles.note}>
          {rendererCopy["topic_info.attention_explanation"]}
        </Text>
        {isProactivityLevel(level) && (
          <Text tone="tertiary" className={styles.note}>
            {rendererCopy[`topic_info.cadence_${level}`]}
          </Text>
        )}
        <OptionGroup>
          <Row title={rendererCopy["topic_info.policy_revision"]} preview={formatTopicNumber(revision)} />
          <Row
            title={rendererCopy["topic_info.attention_revision"]}
            preview={formatTopicNumber(attention.revision)}
          />
          <Row
            title={rendererCopy["topic_info.potential_updated"]}
            detail={formatTopicTime(attention.updatedAt, use(TimeFormatContext))}
          />
          <Row title={rendererCopy["topic_info.last_attention"]} detail={attention.lastTurnId ?? "—"} />
        </OptionGroup>
      </DialogBody>
    </>
  );
}
