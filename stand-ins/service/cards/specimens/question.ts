/*
 * Gives three inputs for one tool, each a question for the person: with three options, with one,
 * and with no options field.
 */
import type { SpecimenFamily } from "./specimen";

const tool = "ask_question";

export const question: SpecimenFamily = () => ({
  open: {
    tool,
    input: {
      question: "Which evening suits you for dinner?",
      options: ["Thursday", "Friday", "Saturday, but late"],
    },
  },
  "one option": { tool, input: { question: "Shall I book the table?", options: ["Yes, book it"] } },
  "without options": { tool, input: { question: "What should the note to Maya say?" } },
});
