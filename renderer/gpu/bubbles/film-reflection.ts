import tgpu, { d, std } from "typegpu";
import { rotate, sceneLayout, seededRandom } from "./bubble-records";
import { FILM_PATH_NM } from "./film-table";
import { Lens } from "./lens";

const Reflection = d.struct({
  /** Already covers as much as `opacity` says. */
  color: d.vec3f,
  opacity: d.f32,
  /** The film's own colour. */
  film: d.vec3f,
  rim: d.f32,
  fresnel: d.f32,
  /** White light, which shows however clear the film is. */
  highlight: d.f32,
});

const REFRACTIVE_INDEX = 1.36;

/** How far the film has formed, and how thick it is at that age: it drains, and its colours wander. */
export const filmOptics = tgpu.fn(
  [d.f32, d.f32],
  d.vec2f,
)((seed, age) => {
  "use gpu";
  return d.vec2f(std.smoothstep(0, 0.045, age), 404.5 + 180 * seed - 75 * age);
});

/** Two slowly turning angles, as sine and cosine: of the swirl in the film, and of its rim. */
export const filmPhases = tgpu.fn(
  [d.f32, d.f32],
  d.vec4f,
)((seed, age) => {
  "use gpu";
  const start = 2 * Math.PI * seededRandom(seed + 5);
  const swirl = start + 0.7 * age;
  const rim = start + 0.6 * age;
  return d.vec4f(std.sin(swirl), std.cos(swirl), std.sin(rim), std.cos(rim));
});

/** What a point of a bubble reflects. `lip` is how much it belongs to the edge of a tear. */
export const filmReflection = tgpu.fn(
  [d.vec2f, Lens, d.vec2f, d.vec2f, d.vec4f, d.f32, d.f32],
  Reflection,
)((lensPoint, lens, rotation, optics, filmPhase, age, lip) => {
  "use gpu";
  const normalZ = std.sqrt(std.max(0.001, 1 - std.min(1, lens.radiusSquared)));
  const normal = std.normalize(d.vec3f(rotate(lensPoint, rotation), normalZ));
  const fresnel = 0.035 + 0.965 * std.pow(1 - normalZ, 5);
  const plainFilm = filmColor(lensPoint, optics.y, filmPhase, normalZ, age);
  // Its pale colours would hardly show on white.
  const film = std.mix(plainFilm, plainFilm.mul(plainFilm), 0.45);

  const x = lens.direction.x;
  const y = lens.direction.y;
  const lobes = (3 * y - 4 * y * y * y) * filmPhase.w + (4 * x * x * x - 3 * x) * filmPhase.z;
  const rim = std.smoothstep(0.64, 0.94, lens.radial) * (0.675 + 0.325 * lobes);

  // A light from above and to the left, which also shines along that rim and gathers at the other side.
  const glint = std.pow(std.max(0, std.dot(normal, d.vec3f(-0.272541823, -0.380422962, 0.883741662))), 100);
  const upper = std.max(0, std.dot(rotate(lens.direction, rotation), d.vec2f(-0.6, -0.8)));
  const upperRim = std.pow(upper, 7);
  const inner = (lens.radial - 0.88) / 0.045;
  const aside = lensPoint.x - 0.12;
  const below = lensPoint.y - 0.62;
  const caustic = std.exp(-((aside * aside) / 0.22 + (below * below) / 0.035));

  const filmOpacity = std.clamp(0.2 + 0.72 * rim + 0.14 * fresnel, 0, 0.9);
  const highlight = std.clamp(
    0.72 * glint + 0.3 * fresnel * upperRim + 0.13 * std.exp(-inner * inner) * upperRim + 0.08 * caustic,
    0,
    0.85,
  );
  const white = d.vec3f(1);
  const lit = std.mix(film.mul(filmOpacity), white, highlight);
  const lipOpacity = 0.56 * lip;
  return Reflection({
    color: std.mix(lit, std.mix(film, white, 0.25), lipOpacity),
    opacity: std.mix(std.mix(filmOpacity, 1, highlight), 1, lipOpacity),
    film,
    rim,
    fresnel,
    highlight,
  });
});

/** By how far light falls behind in the film, which is thicker at the bottom and swirls. */
const filmColor = tgpu.fn(
  [d.vec2f, d.f32, d.vec4f, d.f32, d.f32],
  d.vec3f,
)((lensPoint, baseThickness, filmPhase, normalZ, age) => {
  "use gpu";
  const sinTwice = 2 * lensPoint.x * lensPoint.y;
  const cosTwice = lensPoint.x * lensPoint.x - lensPoint.y * lensPoint.y;
  const thickness =
    baseThickness +
    135 * lensPoint.y +
    65 * (sinTwice * filmPhase.y + cosTwice * filmPhase.x) +
    35 * std.sin(4 * lensPoint.x - 3 * lensPoint.y + age);
  const cosFilm = std.sqrt(std.max(0, 1 - (1 - normalZ * normalZ) / (REFRACTIVE_INDEX * REFRACTIVE_INDEX)));
  const path = 2 * REFRACTIVE_INDEX * std.max(90, thickness) * cosFilm;
  const place = d.vec2f(std.saturate(path / FILM_PATH_NM), 0.5);
  return std.saturate(std.textureSampleLevel(sceneLayout.$.film, sceneLayout.$.filmSampler, place, 0).rgb);
});
