/*
 * Renders one suggested recipient as a list item with a picture, a name, a dismiss button and one
 * main action. The recipient's kind settles the picture, the wording and the tracked event
 * together: a person is messaged, a contact is invited. What acting and dismissing do is left to
 * the callbacks; the row keeps only whether its own action is still running.
 */
import { useState } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { PeopleGroup } from "@/renderer/design/foundation/avatars/people-group";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { CloseIcon } from "@/renderer/design/foundation/icons/icons";
import { ROW_METRICS } from "@/renderer/pages/chat-list/model/row-metrics";
import { RowLine } from "@/renderer/pages/chat-list/rows/row-line";
import { type Recipient, recipientKey } from "@/renderer/pages/people/directory/recipient";
import { recipientDetail, recipientName } from "@/renderer/pages/people/directory/recipient-names";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./people-suggestion-row.module.css";

type Props = Readonly<{
  suggestion: Recipient;
  compact: boolean;
  onAct(suggestion: Recipient): Promise<void>;
  onDismiss(suggestion: Recipient): void;
}>;

export function PeopleSuggestionRow({ suggestion, compact, onAct, onDismiss }: Props) {
  const track = useTrackAction();
  const [isActing, setActing] = useState(false);
  const isPerson = suggestion.kind === "person";
  const name = recipientName(suggestion);
  // A compact row has no second line, so the detail isn't even worked out. In a full row, an empty
  // detail leaves the line out too.
  const detail = compact ? undefined : recipientDetail(suggestion);
  const action = rendererCopy[isPerson ? "members.action.message" : "sharing.invite"];
  // A contact has no avatar to load, so it passes no source, and its phone number serves as the
  // id.
  const picture = isPerson
    ? { id: suggestion.person.id, src: suggestion.person.avatarUrl, name }
    : { id: suggestion.contact.phoneNumber, name };

  function act() {
    setActing(true);
    // The button stays in its loading state until the promise settles. A failure ends it just as
    // success does, so the row doesn't keep loading forever.
    void onAct(suggestion).finally(() => setActing(false));
  }

  return (
    <li className={styles.row} data-row-key={recipientKey(suggestion)} data-compact={compact || undefined}>
      <PeopleGroup
        people={[picture]}
        size={ROW_METRICS[compact ? "compact" : "full"].picture}
        avatarEdge="subtle"
      />
      <div className={styles.text}>
        <RowLine className={styles.name}>{name}</RowLine>
        {detail && <RowLine>{detail}</RowLine>}
      </div>
      <IconButton
        label={rendererCopy["threads.home.suggestions.hide_one"]({ name })}
        size="compact"
        className={styles.dismiss}
        onClick={track("suggestion_dismiss", () => onDismiss(suggestion))}
      >
        <CloseIcon size={16} />
      </IconButton>
      <Button
        variant="secondary"
        size="small"
        loading={isActing}
        aria-label={`${action} ${name}`}
        onClick={track(isPerson ? "suggestion_message" : "suggestion_invite", act)}
      >
        {action}
      </Button>
    </li>
  );
}
