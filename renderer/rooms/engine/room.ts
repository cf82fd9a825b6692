import type { Camera, Scene, Texture, Vector3, WebGLRenderer } from "three";

/** A person in a call, as a drawn room needs them. */
export type RoomPerson = Readonly<{
  id: string;
  /** Their colour and looks come from it, so that one person keeps them on every device. */
  key: string;
  name: string;
  avatarUrl?: string;
  video?: RoomVideo;
  isLocal: boolean;
  isSpeaking: boolean;
  isHandRaised: boolean;
  place?: Readonly<{ latitude: number; longitude: number; city: string }>;
  talk: Readonly<{
    /** In the turns that have ended. */
    spokenMs: number;
    speakingSince?: number;
    /** How often this person began to speak in answer to each other one, by id. */
    answered: ReadonlyMap<string, number>;
  }>;
  reaction?: Readonly<{ id: string; emoji: string }>;
}>;

export type RoomVideo = Readonly<{
  id: string;
  /** Plays it in an element that isn't shown itself, while the `observed` one is on the screen. Returns the end of it. */
  attachDrawn(element: HTMLVideoElement, size: number, observed: Element): () => void;
}>;

/** The assistant in a drawn room. */
export type RoomCompanion = Readonly<{
  id: string;
  isSpeaking: boolean;
  isWorking: boolean;
  isSilenced: boolean;
}>;

/** Bands of the room that the call's own controls cover, in CSS pixels. */
export type RoomInsets = Readonly<{ top: number; bottom: number }>;

export type RoomFrame = Readonly<{
  /** Seconds since the room began. It jumps after a pause. */
  time: number;
  /** Seconds since the last frame, 0.05 at most. */
  dt: number;
  /** Who holds the floor, by id, earliest first. Never the assistant. */
  floor: readonly string[];
  /** Who has sent a reaction since the last frame, by id, once for each. */
  reacted: readonly string[];
  /** How loud somebody speaks, from 0 to 1. */
  level(id: string): number;
}>;

/** What a room builds with. The renderer stays the engine's: a room neither sizes nor disposes it. */
export type RoomBuildOptions = Readonly<{
  renderer: WebGLRenderer;
  scene: Scene;
  reducedMotion: boolean;
  faces: RoomFaces;
  /** Asks for the room to be built afresh. */
  reopen(): void;
  /** To be checked after every wait. A builder that stops there has released what it made. */
  signal: AbortSignal;
}>;

export type RoomBuilder = (options: RoomBuildOptions) => Promise<Room>;

/** A room that stands. Everything is called by the engine, never while it is being built. */
export type Room = Readonly<{
  camera: Camera;
  film: FilmSettings;
  /** In CSS pixels, each at least 1. */
  resize(width: number, height: number, insets: RoomInsets): void;
  frame(frame: RoomFrame): void;
  /** Writes where in the world the person's name belongs, which is right over their head. False for a person who shows none. */
  labelAt(id: string, point: Vector3): boolean;
  /** How far beneath that place the person's head reaches. No other name covers it. */
  headHeight(id: string): number;
  /** The whole list each time, and never before the room has its size. */
  setPeople(people: readonly RoomPerson[]): void;
  setCompanion?(companion: RoomCompanion | undefined): void;
  companionAt?(point: Vector3): boolean;
  /** Releases what the room made, and neither renderer, scene nor faces. */
  dispose(): void;
}>;

/** Which look a room's picture gets after it is drawn. */
export type FilmSettings = Readonly<{
  occlusion?: Readonly<{ radius: number; intensity: number; color?: string }>;
  bloom: Readonly<{ threshold: number; intensity: number; radius: number }>;
  /** How far colours part toward the edges. */
  fringe?: number;
  toneMapping: "agx" | "neutral" | "aces";
  exposure: number;
  /** 0 leaves each as it is. */
  grade: Readonly<{ brightness: number; contrast: number; hue: number; saturation: number }>;
  vignette: Readonly<{ offset: number; darkness: number }>;
  grain: number;
  /** Large hard pixels, this many CSS pixels wide in a window of that size. A painted room has its whole look already. */
  pixel?: Readonly<{ size: number | ((width: number, height: number) => number); painted: boolean }>;
}>;

/** Everybody's face as a square texture: their camera, else their picture, else their initials. */
export type RoomFaces = Readonly<{
  /** Lets a face show in a circle. */
  round: Texture;
  /** Hands over a texture now, and another whenever the face has a new source. They stay the service's own. */
  show(
    person: RoomPerson,
    onTexture: (texture: Texture) => void,
    options?: Readonly<{ flipY?: boolean }>,
  ): RoomFace;
  dispose(): void;
}>;

export type RoomFace = Readonly<{ update(person: RoomPerson): void; release(): void }>;
