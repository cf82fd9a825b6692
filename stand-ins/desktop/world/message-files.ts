import { toCoreAudio } from "@/stand-ins/desktop/formats/core-audio";
import { toHeif } from "@/stand-ins/desktop/formats/heif";
import { pictureOf } from "@/stand-ins/desktop/sources/pictures";
import { landscape } from "@/stand-ins/service/chat/pictures";
import { tune } from "@/stand-ins/service/chat/sounds";

/** Somebody’s page, which must never run as one of the client’s. */
const STRANGERS_PAGE = `<!doctype html><title>Your parcel</title>
<h1>Your parcel</h1><script>document.body.textContent = "This page has run.";</script>`;

const WAV_HEAD_LENGTH = 44;
const SAMPLES_A_SECOND = 8000;

/** The files that came with messages, each made when somebody first looks. */
export const MESSAGE_FILES: Readonly<Record<string, () => Promise<Buffer> | Buffer>> = {
  "IMG_2041.heif": async () => toHeif(await pictureOf(BEANS), BEANS),
  "Frames.jpeg": () => pictureOf(landscape(210)),
  "Audio Message.caf": () => {
    const wave = tune([0, 4, 7, 4, 9, 7, 4, 0]).subarray(WAV_HEAD_LENGTH);
    return toCoreAudio({
      samplesASecond: SAMPLES_A_SECOND,
      samples: Int16Array.from(wave, (sample) => (sample - 128) * 256),
    });
  },
  "Parcel.html": () => Buffer.from(STRANGERS_PAGE),
};

const BEANS = landscape(120);
