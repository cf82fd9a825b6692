/*
 * Shows the text inputs in their sizes and states. Fields that only need a look are uncontrolled
 * or fixed, while those that react to typing sit in small components with their own state. There
 * the error is worked out from the value during rendering and never stored, so the two cannot
 * disagree.
 */
import { useState } from "react";
import { CodeField } from "@/renderer/design/composites/fields/code-field";
import { Combobox, type SuggestionGroup } from "@/renderer/design/composites/fields/combobox";
import { PhoneFieldParts } from "@/renderer/design/composites/fields/phone-field-parts";
import { TextArea } from "@/renderer/design/composites/fields/text-area";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { TokenField } from "@/renderer/design/composites/fields/token-field";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { HideIcon, ShowIcon } from "@/renderer/design/foundation/icons/icons";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";
import { searchKey } from "@/renderer/platform/localization/search-key";

/**
 * The names become token keys further down, so they must differ from one another.
 */
const PEOPLE = ["Ada Okafor", "Mina Haddad", "Jonas Lindqvist"];
const CITIES: readonly SuggestionGroup[] = [
  { label: "Saved", items: ["Lisbon", "Oslo"] },
  { label: "Nearby", items: ["Bergen", "Gothenburg", "Copenhagen", "Stockholm"] },
];

export default function TextFieldsSection() {
  return (
    <GallerySection title="Text fields" intro="Large where a page asks one question, regular in forms.">
      <Example title="Large" layout="column">
        <TextField label="First name" placeholder="First name" />
        <TextField
          label="Email"
          type="email"
          defaultValue="ada@example"
          invalid
          error="That address isn’t complete."
        />
        <TextField label="Last name" defaultValue="Okafor" disabled />
        <TextArea label="About you" placeholder="What should your assistant know about you?" />
      </Example>
      <Example
        title="Regular"
        note="A space in the handle brings an error in place of the hint."
        layout="column"
      >
        <RegularFields />
      </Example>
      <Example
        title="Code"
        note="Paste “Your code is AB12CD”. Every code of digits but 123456 is refused."
        layout="column"
      >
        <CodeFields />
      </Example>
      <Example title="Phone number" note="A letter brings the error." layout="column">
        <PhoneNumber />
      </Example>
      <Example
        title="Tokens"
        note="Enter adds what is typed, Backspace removes the last one."
        layout="column"
      >
        <Recipients prefix="To" />
        <Recipients tokensDisabled />
      </Example>
      <Example title="Combobox" layout="column">
        <City />
      </Example>
    </GallerySection>
  );
}

function RegularFields() {
  const [handle, setHandle] = useState("ada");
  const [isShown, setShown] = useState(false);
  // Undefined rather than an empty message lets the hint return once the space is gone: "ada"
  // shows the hint, "ada o" the error. The invalid flag comes from the same value.
  const error = handle.includes(" ") ? "A handle has no spaces." : undefined;
  // The password field changes only its input type when the button is pressed. It is uncontrolled,
  // so what was typed stays in the input.
  return (
    <>
      <TextField
        size="regular"
        label="Handle"
        hint="Others find you by it."
        value={handle}
        onValueChange={setHandle}
        error={error}
        invalid={Boolean(error)}
      />
      <TextField
        size="regular"
        label="Password"
        type={isShown ? "text" : "password"}
        defaultValue="correct horse"
        action={
          <IconButton
            size="compact"
            label={isShown ? "Hide password" : "Show password"}
            onClick={() => setShown(!isShown)}
          >
            {isShown ? <HideIcon size={14} /> : <ShowIcon size={14} />}
          </IconButton>
        }
      />
      <TextField
        size="regular"
        label="Website"
        type="url"
        defaultValue="example"
        invalid
        error="That isn’t a web address."
      />
      <TextField size="regular" label="Workspace" defaultValue="Fjord Studio" disabled />
      <TextArea size="regular" label="Notes" placeholder="Anything else" hint="Only you see these." />
    </>
  );
}

function CodeFields() {
  const [code, setCode] = useState("");
  const [invitation, setInvitation] = useState("AB12");
  // Nothing is refused before the sixth character: "12345" is merely unfinished, "123456" passes
  // and "123457" is refused. Deleting one character takes the error away again.
  const isRefused = code.length === 6 && code !== "123456";
  // The second field starts partly filled and has no check of its own; it is there for its wider
  // set of characters.
  return (
    <>
      <CodeField
        label="Verification code"
        value={code}
        onValueChange={setCode}
        invalid={isRefused}
        error={isRefused ? "That code doesn’t match." : undefined}
      />
      <CodeField
        label="Invitation code"
        characters="letters-and-digits"
        value={invitation}
        onValueChange={setInvitation}
      />
    </>
  );
}

function PhoneNumber() {
  const [number, setNumber] = useState("151 234 567");
  // Finds a single character that is neither a digit nor a space. "151 234 567" passes, "151-234"
  // fails on the hyphen, and an empty number passes. The calling code is a separate, uncontrolled
  // input and takes no part, so its plus sign does no harm.
  const isInvalid = /[^\d ]/.test(number);
  return (
    <PhoneFieldParts
      callingCode={{ label: "Country calling code", type: "tel", defaultValue: "+49" }}
      number={{
        label: "Phone number",
        type: "tel",
        value: number,
        // These props take the plain change event, so the value is read from the input here.
        onChange: (event) => setNumber(event.currentTarget.value),
      }}
      invalid={isInvalid}
      error={isInvalid ? "That isn’t a phone number." : undefined}
    />
  );
}

function Recipients(props: Readonly<{ prefix?: string; tokensDisabled?: boolean }>) {
  // The flag is read only for the first state: a field with disabled tokens starts with one
  // person, the other with all three. Changing the prop later would not reset the list.
  const [names, setNames] = useState(props.tokensDisabled ? PEOPLE.slice(0, 1) : PEOPLE);
  const [text, setText] = useState("");
  // Names and typed text are separate states. Removing a token filters by key, which is the name
  // itself, and leaves the text alone.
  return (
    <TokenField
      {...props}
      label="Search people"
      addPlaceholder="Add more"
      tokens={names.map((name) => ({
        key: name,
        label: name,
        removeLabel: `Remove ${name}`,
        leading: <Avatar name={name} seed={name} size={20} />,
      }))}
      onRemoveToken={(key) => setNames(names.filter((name) => name !== key))}
      value={text}
      onValueChange={setText}
      onKeyDown={({ key }) => {
        // Other keys keep their usual effect in the field, and Enter on an empty field adds
        // nothing.
        if (key !== "Enter" || text === "") return;
        // The set drops a name that is already there and keeps the first one's place, so token
        // keys stay unique. The text is cleared either way.
        setNames([...new Set([...names, text])]);
        setText("");
      }}
    />
  );
}

function City() {
  // Holds any text, not just a listed city, since the field accepts what is typed.
  const [city, setCity] = useState("Oslo");
  // Both the item and the trimmed text go through searchKey, so they are compared in the same form
  // and stray spaces at the ends do not matter. A group without a match stays in the result with
  // an empty list of items; the groups in the constant are copied, not changed.
  return (
    <Combobox
      label="City"
      hint="Pick one or type your own."
      value={city}
      onValueChange={setCity}
      groups={CITIES}
      matches={(text) =>
        CITIES.map((group) => ({
          ...group,
          items: group.items.filter((item) => searchKey(item).includes(searchKey(text.trim()))),
        }))
      }
      emptyLabel="No suggestions"
    />
  );
}
