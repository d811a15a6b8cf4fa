using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Ellipsoid that is a part of an animal's body, with its centre and its radius along each axis in metres.
readonly record struct Ball(Vector3 At, Vector3 Reach);

/// Bodies of topiary animals, made of ellipsoids.
static class Bodies
{
    public static readonly Ball[]
        Rabbit =
        [
            New(0, 0.45f, 0, 0.36f, 0.45f, 0.4f), New(0, 0.58f, 0.18f, 0.27f, 0.33f, 0.25f),
            New(0, 1.06f, 0.2f, 0.27f, 0.25f, 0.27f), New(0, 0.98f, 0.42f, 0.14f, 0.12f, 0.1f),
            .. Both(0.13f, 1.5f, 0.1f, 0.085f, 0.32f, 0.07f), .. Both(0.2f, 0.09f, 0.36f, 0.13f, 0.1f, 0.2f),
            .. Both(0.13f, 0.45f, 0.42f, 0.08f, 0.13f, 0.09f), New(0, 0.3f, -0.44f, 0.14f, 0.14f, 0.14f),
        ],
        Elephant =
        [
            New(0, 0.5f, 0, 0.44f, 0.5f, 0.4f), New(0, 1.16f, 0.14f, 0.31f, 0.31f, 0.29f), .. Both(0.5f, 1.22f, 0.02f, 0.28f, 0.34f, 0.08f),
            New(0, 1, 0.44f, 0.13f, 0.16f, 0.13f), New(0.02f, 0.8f, 0.56f, 0.11f, 0.14f, 0.12f), New(0.1f, 0.7f, 0.7f, 0.11f, 0.1f, 0.11f),
            New(0.22f, 0.78f, 0.78f, 0.09f, 0.12f, 0.09f), New(0.26f, 0.95f, 0.79f, 0.08f, 0.12f, 0.08f),
            .. Both(0.27f, 0.13f, 0.42f, 0.18f, 0.14f, 0.18f), .. Both(0.38f, 0.62f, 0.26f, 0.12f, 0.22f, 0.13f),
        ],
        Swan =
        [
            New(0, 0.42f, 0, 0.36f, 0.32f, 0.58f), New(0, 0.66f, -0.56f, 0.2f, 0.2f, 0.2f),
            .. Both(0.3f, 0.56f, -0.08f, 0.14f, 0.28f, 0.46f), New(0, 0.68f, 0.5f, 0.16f, 0.2f, 0.16f),
            New(0, 0.93f, 0.6f, 0.12f, 0.2f, 0.12f), New(0, 1.18f, 0.58f, 0.11f, 0.2f, 0.11f), New(0, 1.42f, 0.52f, 0.11f, 0.17f, 0.12f),
            New(0, 1.58f, 0.64f, 0.13f, 0.12f, 0.18f), New(0, 1.53f, 0.84f, 0.05f, 0.045f, 0.1f),
        ],
        Owl =
        [
            New(0, 0.56f, 0, 0.42f, 0.54f, 0.38f), New(0, 1.2f, 0.05f, 0.38f, 0.32f, 0.33f),
            .. Both(0.25f, 1.53f, 0.05f, 0.08f, 0.16f, 0.07f), .. Both(0.42f, 0.62f, 0.02f, 0.13f, 0.42f, 0.28f),
            .. Both(0.16f, 1.22f, 0.3f, 0.16f, 0.17f, 0.08f), New(0, 1.1f, 0.39f, 0.05f, 0.08f, 0.07f), .. Both(0.17f, 0.07f, 0.3f, 0.13f, 0.08f, 0.17f),
        ],
        Bear =
        [
            New(0, 0.5f, 0, 0.46f, 0.5f, 0.42f), New(0, 1.2f, 0.1f, 0.34f, 0.31f, 0.3f),
            New(0, 1.11f, 0.39f, 0.16f, 0.13f, 0.12f), .. Both(0.27f, 1.46f, 0.06f, 0.12f, 0.13f, 0.08f),
            .. Both(0.42f, 0.62f, 0.25f, 0.13f, 0.28f, 0.16f), .. Both(0.28f, 0.15f, 0.42f, 0.17f, 0.16f, 0.2f),
        ],
        Fox =
        [
            New(0, 0.46f, -0.02f, 0.31f, 0.46f, 0.34f), New(0, 0.64f, 0.17f, 0.23f, 0.29f, 0.19f), New(0, 1.1f, 0.16f, 0.28f, 0.21f, 0.22f),
            New(0, 1.02f, 0.42f, 0.1f, 0.09f, 0.17f), .. Both(0.18f, 1.38f, 0.1f, 0.09f, 0.19f, 0.06f),
            New(0.44f, 0.26f, -0.16f, 0.18f, 0.25f, 0.17f), New(0.56f, 0.6f, -0.12f, 0.14f, 0.25f, 0.14f),
            New(0.54f, 0.88f, -0.1f, 0.08f, 0.14f, 0.08f), .. Both(0.14f, 0.11f, 0.37f, 0.1f, 0.11f, 0.15f),
        ],
        Turtle =
        [
            New(0, 0.78f, -0.12f, 0.62f, 0.68f, 0.16f), New(0, 0.68f, 0.1f, 0.36f, 0.46f, 0.2f),
            New(0, 1.26f, 0.08f, 0.13f, 0.16f, 0.13f), New(0, 1.5f, 0.14f, 0.24f, 0.21f, 0.23f),
            .. Both(0.6f, 0.96f, 0.1f, 0.25f, 0.12f, 0.1f), .. Both(0.25f, 0.11f, 0.12f, 0.17f, 0.12f, 0.23f),
        ],
        Octopus =
        [
            New(0, 1.02f, 0, 0.45f, 0.52f, 0.42f), New(0, 0.52f, 0, 0.32f, 0.26f, 0.3f),
            .. Enumerable.Range(0, 8).SelectMany(static i => (Ball[])[Arm(i, 0.42f, 0.3f, 0.14f), Arm(i, 0.62f, 0.14f, 0.12f), Arm(i, 0.76f, 0.24f, 0.08f)]),
        ],
        Seahorse =
        [
            New(0, 1.5f, 0.12f, 0.18f, 0.17f, 0.18f), New(0, 1.45f, 0.4f, 0.07f, 0.065f, 0.17f), New(0, 1.7f, 0, 0.05f, 0.11f, 0.09f),
            New(0, 1.24f, 0.02f, 0.14f, 0.19f, 0.14f), New(0, 0.93f, 0.09f, 0.23f, 0.29f, 0.23f),
            New(0, 0.6f, -0.02f, 0.16f, 0.21f, 0.16f), New(0, 0.35f, -0.11f, 0.12f, 0.17f, 0.12f), New(0, 0.16f, 0.01f, 0.1f, 0.1f, 0.13f),
            New(0, 0.22f, 0.22f, 0.08f, 0.11f, 0.09f), New(0, 0.96f, -0.25f, 0.05f, 0.22f, 0.13f),
        ],
        Stag =
        [
            New(0, 0.98f, -0.1f, 0.27f, 0.27f, 0.5f), New(0, 1.12f, 0.3f, 0.2f, 0.28f, 0.2f), New(0, 1.42f, 0.42f, 0.14f, 0.28f, 0.15f),
            New(0, 1.72f, 0.52f, 0.15f, 0.14f, 0.17f), New(0, 1.65f, 0.72f, 0.09f, 0.085f, 0.13f),
            .. Both(0.2f, 1.8f, 0.44f, 0.11f, 0.06f, 0.05f), .. Both(0.15f, 0.42f, 0.24f, 0.075f, 0.44f, 0.08f),
            .. Both(0.15f, 0.42f, -0.42f, 0.085f, 0.44f, 0.1f), New(0, 1.1f, -0.6f, 0.07f, 0.12f, 0.09f),
        ],
        Whale =
        [
            New(0.2f, 0.55f, 0, 0.78f, 0.55f, 0.5f), New(-0.42f, 0.56f, 0, 0.44f, 0.36f, 0.34f),
            New(-0.86f, 0.76f, 0, 0.24f, 0.24f, 0.19f), New(-1.08f, 1.02f, 0, 0.14f, 0.22f, 0.12f),
            New(-1.2f, 1.26f, 0.2f, 0.16f, 0.08f, 0.24f), New(-1.2f, 1.26f, -0.2f, 0.16f, 0.08f, 0.24f), New(0.2f, 0.3f, 0.5f, 0.24f, 0.08f, 0.16f),
        ];

    static Ball New(float x, float y, float z, float wide, float high, float deep) => new(new(x, y, z), new(wide, high, deep));

    /// Returns a part on the left and its mirror image on the right.
    static Ball[] Both(float x, float y, float z, float wide, float high, float deep) => [New(-x, y, z, wide, high, deep), New(x, y, z, wide, high, deep)];

    static Ball Arm(int number, float away, float up, float thick) => new(Ways.Around((number + 0.5f) * MathF.Tau / 8, away, up), new(thick));
}
