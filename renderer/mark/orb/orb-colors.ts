import tgpu, { d, std } from "typegpu";

// OKLab, where a change of lightness or hue looks the same for every colour. The recordings and tints go through it as
// they are stored, without being made linear first.

export const orbLab = tgpu.fn(
  [d.vec3f],
  d.vec3f,
)((color) => {
  "use gpu";
  const cones = d.vec3f(
    std.dot(color, d.vec3f(0.4122214708, 0.5363325363, 0.0514459929)),
    std.dot(color, d.vec3f(0.2119034982, 0.6806995451, 0.1073969566)),
    std.dot(color, d.vec3f(0.0883024619, 0.2817188376, 0.6299787005)),
  );
  const roots = std.pow(std.max(cones, d.vec3f(0)), d.vec3f(1 / 3));
  return d.vec3f(
    std.dot(roots, d.vec3f(0.2104542553, 0.793617785, -0.0040720468)),
    std.dot(roots, d.vec3f(1.9779984951, -2.428592205, 0.4505937099)),
    std.dot(roots, d.vec3f(0.0259040371, 0.7827717662, -0.808675766)),
  );
});

export const orbRGB = tgpu.fn(
  [d.vec3f],
  d.vec3f,
)((lab) => {
  "use gpu";
  const roots = d.vec3f(
    std.dot(lab, d.vec3f(1, 0.3963377774, 0.2158037573)),
    std.dot(lab, d.vec3f(1, -0.1055613458, -0.0638541728)),
    std.dot(lab, d.vec3f(1, -0.0894841775, -1.291485548)),
  );
  const cones = roots.mul(roots).mul(roots);
  return std.saturate(
    d.vec3f(
      std.dot(cones, d.vec3f(4.0767416621, -3.3077115913, 0.2309699292)),
      std.dot(cones, d.vec3f(-1.2684380046, 2.6097574011, -0.3413193965)),
      std.dot(cones, d.vec3f(-0.0041960863, -0.7034186147, 1.707614701)),
    ),
  );
});

/** The colour of a hue angle in radians. */
export const labOfHue = tgpu.fn(
  [d.f32, d.f32, d.f32],
  d.vec3f,
)((lightness, chroma, hue) => {
  "use gpu";
  return d.vec3f(lightness, chroma * std.cos(hue), chroma * std.sin(hue));
});
