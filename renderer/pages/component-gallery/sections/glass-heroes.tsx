/*
 * Shows one chosen glass scene three times: played as usual, held at a moment set by sliders, and
 * as it looks when glass can't start. The three heroes get the same scene and alternate flag and
 * differ in the startScene function they are given. The held one builds its tiles once from the
 * slider values, then draws that still whenever the host's size is reported. The failing one
 * reports an error straight away and opens no renderer.
 */
import { useMemo, useState } from "react";
import { plusSquarePainter, ticketPainter } from "@/renderer/foil/foil-cards";
import type { FoilVariant } from "@/renderer/foil/foil-variant";
import { createGlassRenderer } from "@/renderer/glass/glass-renderer";
import { GlassHero } from "@/renderer/glass/hero/glass-hero";
import { createArrangement } from "@/renderer/glass/hero/motion/arrangement";
import { AT_ONCE_S } from "@/renderer/glass/hero/motion/springs";
import { createTilt, fitToHost, type startGlassScene } from "@/renderer/glass/hero/motion/start-glass-scene";
import { NO_PULL, type Pointer } from "@/renderer/glass/hero/motion/tilt";
import { ASSISTANTS_GLASS_SCENE } from "@/renderer/glass/hero/scenes/assistants-glass-scene";
import {
  GMAIL_GLASS_SCENE,
  MAILBOXES_GLASS_SCENE,
  PRODUCT_GLASS_SCENE,
} from "@/renderer/glass/hero/scenes/brand-scenes";
import { inviteGlassScene, qrGlassScene } from "@/renderer/glass/hero/scenes/card-scenes";
import {
  FACE_GLASS_SCENE,
  PHONE_GLASS_SCENE,
  VAULT_GLASS_SCENE,
} from "@/renderer/glass/hero/scenes/drawn-scenes";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import { Example, GallerySection, Row } from "@/renderer/pages/component-gallery/gallery-section";
import { encodeQrCode } from "@/renderer/pages/new-chat/qr/qr-code-model";
import { qrFoilPainter } from "@/renderer/pages/new-chat/qr/qr-foil-painter";

/**
 * Shared by the ticket, the plus square and the QR code, so a change here shows in all three
 * scenes.
 */
const FOIL: FoilVariant = {
  palette: "cobalt",
  pattern: 3,
  offset: [31, 48],
  colorPhase: 0.5,
  colorOffset: [0.1, -0.1],
};

/** Cut to the shape of its tile, as people's pictures are. */
const PERSON = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><clipPath id="tile"><rect width="100" height="100" rx="28.1"/></clipPath>
  <g clip-path="url(#tile)"><path d="M0 0h100v100H0z" fill="#f6cf5c"/><circle cx="50" cy="42" r="19" fill="#7a3f2b"/>
  <path d="M14 108a36 36 0 0 1 72 0Z" fill="#3a9583"/></g></svg>`,
)}`;

/**
 * Built once, when the module loads, which includes encoding the QR code. The keys serve as option
 * texts in the select and as the values it reports, so a new entry here is enough to offer another
 * scene.
 */
const SCENES = {
  Face: FACE_GLASS_SCENE,
  Phone: PHONE_GLASS_SCENE,
  Vault: VAULT_GLASS_SCENE,
  Product: PRODUCT_GLASS_SCENE,
  Gmail: GMAIL_GLASS_SCENE,
  Mailboxes: MAILBOXES_GLASS_SCENE,
  Assistants: ASSISTANTS_GLASS_SCENE,
  Invitation: inviteGlassScene(ticketPainter(FOIL)),
  Friend: inviteGlassScene(plusSquarePainter(FOIL), PERSON),
  "QR code": qrGlassScene(qrFoilPainter(encodeQrCode("https://vesk.example/ada"), FOIL), "QR code for @ada"),
};

/**
 * Taken from the keys of SCENES. The options have no value attribute, so the select reports their
 * text, which is one of these keys, and the cast in its onChange holds.
 */
type SceneName = keyof typeof SCENES;

export default function GlassHeroesSection() {
  const [name, setName] = useState<SceneName>("Gmail");
  const [alternate, setAlternate] = useState(false);
  // The starting values hold the scene one second in, with the pointer off centre and the eyes
  // open.
  const [held, setHeld] = useState<Held>({ ms: 1000, x: 0.4, y: -0.5, eyeOpen: 1 });
  // Keeps the same function until a slider moves, so ticking the checkbox or choosing a scene
  // doesn't by itself hand the hero a new startScene.
  const holdScene = useMemo(() => sceneHolder(held), [held]);
  const hero = { scene: SCENES[name], alternate };
  // Merges one slider's value into the record and leaves the others: set({ ms: 500 }) keeps x at
  // 0.4 and y at -0.5. The result is a new object, which is what makes useMemo build a new holder.
  const set = (change: Partial<Held>) => setHeld({ ...held, ...change });
  return (
    <GallerySection
      title="Glass heroes"
      intro="The pictures at the top of a screen. Tiles lean toward the pointer and can be pulled."
    >
      <label>
        {"Scene "}
        <select value={name} onChange={({ target }) => setName(target.value as SceneName)}>
          {Object.keys(SCENES).map((each) => (
            <option key={each}>{each}</option>
          ))}
        </select>
      </label>
      <label>
        <input type="checkbox" checked={alternate} onChange={() => setAlternate(!alternate)} />
        {" After the prompt was copied"}
      </label>
      <Example title="Played" ground="canvas">
        <GlassHero {...hero} />
      </Example>
      <Example title="Held" ground="canvas">
        <Row>
          {" "}
          <Slider label="Milliseconds" most={1000} step={10} value={held.ms} onChange={(ms) => set({ ms })} />
          <Slider label="Pointer across" least={-1} value={held.x} onChange={(x) => set({ x })} />
          <Slider label="Pointer down" least={-1} value={held.y} onChange={(y) => set({ y })} />
          <Slider label="Eyes" value={held.eyeOpen} onChange={(eyeOpen) => set({ eyeOpen })} />
        </Row>{" "}
        <GlassHero {...hero} startScene={holdScene} />
      </Example>
      <Example title="Without glass" ground="canvas">
        <GlassHero {...hero} startScene={failToStart} />
      </Example>
    </GallerySection>
  );
}

type SliderProps = Readonly<{
  label: string;
  least?: number;
  most?: number;
  step?: number;
  value: number;
  onChange(value: number): void;
}>;

/**
 * Without limits of its own a slider runs from 0 to 1 in steps of 0.05, as for the eyes. The
 * pointer sliders lower the start to -1, and the one for time goes up to 1000 in steps of 10.
 */
function Slider({ label, least = 0, most = 1, step = 0.05, value, onChange }: SliderProps) {
  return (
    <label>
      {`${label} `}
      <input
        type="range"
        min={least}
        max={most}
        step={step}
        value={value}
        onChange={({ target }) => onChange(target.valueAsNumber)}
      />
    </label>
  );
}

type StartScene = typeof startGlassScene;

/** A moment of the entrance, and a pointer that has long been there. */
type Held = Pointer & Readonly<{ ms: number; eyeOpen: number }>;

function sceneHolder({ ms, eyeOpen, ...pointer }: Held): StartScene {
  return ({ scene, host, appearance, alternate, onFailure }) => {
    const arrangement = createArrangement(scene, alternate);
    arrangement.enter();
    // The sliders count milliseconds and the arrangement seconds, so 250 becomes 0.25. The
    // entrance has to be begun with enter before this time is spent on it.
    arrangement.advance(ms / 1000);
    // A step of zero spends no further time and hands back the poses at the moment just reached.
    const { poses, entered } = arrangement.advance(0);
    const tilt = createTilt(scene.tilt);
    // One step of AT_ONCE_S takes the place of the frames in which a tilt would follow the
    // pointer. It has to come before the tiles are mapped, since apply isn't given the pointer.
    tilt.advance(pointer, poses, AT_ONCE_S);
    // eyeOpen is spread last, so the slider wins over a value the pose may bring. The list is made
    // once and drawn again at each new size.
    const tiles = poses.map((pose, index) => ({ ...tilt.apply(pose, index, NO_PULL, entered), eyeOpen }));

    // Remembers that the scene was disposed of, even while the renderer is still opening and there
    // is nothing to free yet.
    const disposal = new AbortController();
    const opening = createGlassRenderer(host, scene.catalog, scene.material, appearance, () => {});
    opening.then((renderer) => {
      // The sole place that draws. The renderer is fitted to the size first, so the tiles are
      // rendered for the space the host has now.
      const stopWatching = watchSize(host, (size) => {
        fitToHost(renderer, scene, size);
        renderer.render(tiles);
      });
      // Stops the watching first, so that no later size can draw with a renderer that is already
      // disposed of.
      const dispose = () => {
        stopWatching();
        renderer.dispose();
      };
      // An abort fires its event once. If it came before the renderer opened, a listener added now
      // would wait in vain and the renderer would leak, so that case is handled directly.
      if (disposal.signal.aborted) dispose();
      else disposal.signal.addEventListener("abort", dispose);
    }, onFailure);
    // A still has nothing to move, so both setters do nothing. The alternate flag is read once, at
    // the start.
    return { setAlternate() {}, setReduceMotion() {}, dispose: () => disposal.abort() };
  };
}

/**
 * Calls onFailure before it returns, then still hands back the three methods a started scene has,
 * so its caller needs no special case. With no renderer opened, dispose has nothing to free.
 */
function failToStart({ onFailure }: Parameters<StartScene>[0]): ReturnType<StartScene> {
  onFailure(new Error("The gallery shows how a hero looks without glass."));
  return { setAlternate() {}, setReduceMotion() {}, dispose() {} };
}
