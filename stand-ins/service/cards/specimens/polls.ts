/*
 * Makes polls in different settings from a short description: a question, and for each answer the
 * ids of those who chose it. `poll` derives the options, the counts and the number of voters from
 * that one record, so they can't contradict each other unless a specimen replaces them.
 */
import type { CardPerson, SpecimenFamily, ToolSpecimen } from "./specimen";

/** Whom the chat doesn't know any more. */
const GONE = "somebody-who-left";

export const polls: SpecimenFamily = ({ viewer, other, newId }) => {
  const poll = (
    question: string,
    /** Each with the ids of those who chose it. */
    options: Readonly<Record<string, readonly string[]>>,
    fields: Readonly<{ creator?: CardPerson; [field: string]: unknown }> = {},
  ): ToolSpecimen => {
    // `creator` is taken out because `rest` is spread last: left in, the plain person would
    // overwrite the object that is built for the poll.
    const { creator = other, ...rest } = fields;
    // The results and the options are numbered separately and match because `Object.values` and
    // `Object.keys` go through a record in the same order. An answer that is a whole number, such
    // as "7", would move to the front in both.
    const results = Object.values(options).map((voter_ids, index) => ({
      option_id: `option-${index + 1}`,
      count: voter_ids.length,
      voter_ids,
    }));
    // The `Set` counts people, not votes. In "several answers" the counts are 1, 2 and 0, which
    // makes three votes, but `voter_count` is 2, since one person chose both bread and cheese.
    return {
      tool: "create_poll",
      input: { question },
      content: {
        poll: {
          id: newId(),
          revision: 1,
          question,
          options: Object.keys(options).map((text, index) => ({ id: `option-${index + 1}`, text })),
          results,
          voter_count: new Set(Object.values(options).flat()).size,
          creator: { id: creator.id, username: creator.name.toLowerCase(), display_name: creator.name },
          ...rest,
        },
      },
    };
  };
  const days = { Tuesday: [], "Thursday, but not before eight": [other.id], Sunday: [] };

  // In `members` the options are replaced to add a `member_id`, so their order has to be that of
  // the names above them: `option-1` is the viewer in both. The two names have to differ, or the
  // record would keep one answer instead of two.
  return {
    open: poll("When shall we meet?", days),
    own: poll("Where shall we eat?", { "Casa Mira": [other.id], Onda: [] }, { creator: viewer }),
    "several answers": poll(
      "What shall we bring?",
      { Bread: [other.id], Cheese: [other.id, GONE], "Something sweet": [] },
      { is_multiple_choice: true },
    ),
    anonymous: poll("Was it worth the price?", { Yes: [GONE, other.id], No: [] }, { is_anonymous: true }),
    members: poll(
      "Who drives?",
      { [viewer.name]: [other.id], [other.name]: [] },
      {
        options: [viewer, other].map(({ id, name }, index) => ({
          id: `option-${index + 1}`,
          text: name,
          member_id: id,
        })),
      },
    ),
    voted: poll("Which film?", { "The long one": [viewer.id, other.id], "The short one": [GONE] }),
    closed: poll(
      "Which book is next?",
      { "The Waves": [viewer.id], Middlemarch: [other.id], Ulysses: [] },
      { is_closed: true },
    ),
    restricted: poll("Who pays?", { Everybody: [], "The one who lost": [] }, { is_restricted: true }),
  };
};
