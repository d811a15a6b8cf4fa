using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Topiaries that teams grow at fairs, by the names of the animals.
static class Menagerie
{
    static readonly Rose cream = new() { Petals = "#E8B45A #FFF3D2", Size = 0.055f };
    static readonly Star foam = new() { Petals = "#7CB4F0 #FFFFFF", Count = 6, Size = 0.075f };

    public static IReadOnlyDictionary<string, Topiary> All { get; } = new Dictionary<string, Topiary>
    {
        ["rabbit"] = new(Bodies.Rabbit)
        {
            Eyes = (new(0, 1.13f, 0.42f), 0.13f), Wreaths = [Ring(0.84f, 0.16f, 0.28f, 15), Ring(1.27f, 0.2f, 0.19f, 10)], Turn = 14,
        },
        ["elephant"] = new(Bodies.Elephant) { Eyes = (new(0, 1.24f, 0.4f), 0.16f), Wreaths = [Ring(0.92f, 0.08f, 0.34f, 17)], Turn = -8 },
        ["swan"] = new(Bodies.Swan) { Eyes = (new(0, 1.6f, 0.76f), 0.1f), Wreaths = [Ring(0.82f, 0.55f, 0.2f, 12)], Turn = -56 },

        ["owl"] = new(Bodies.Owl)
        {
            Leaves = "#6A4A1E #E8B45A", Blossom = cream, Eyes = (new(0, 1.24f, 0.4f), 0.16f),
            Wreaths = [Ring(0.92f, 0.05f, 0.36f, 18)], Turn = 8,
        },
        ["bear"] = new(Bodies.Bear)
        {
            Leaves = "#3F5A2A #A8B84E", Blossom = cream, Eyes = (new(0, 1.27f, 0.39f), 0.13f),
            Wreaths = [Ring(0.93f, 0.08f, 0.36f, 18)], Turn = -8,
        },
        ["fox"] = new(Bodies.Fox)
        {
            Leaves = "#A8421C #F7A24C", Blossom = cream, Eyes = (new(0, 1.14f, 0.37f), 0.12f),
            Wreaths = [Ring(0.9f, 0.14f, 0.24f, 13)], Turn = -22,
        },

        ["turtle"] = new(Bodies.Turtle)
        {
            Leaves = "#1F6E5A #8ADCA4", Blossom = foam, Eyes = (new(0, 1.55f, 0.35f), 0.12f),
            Wreaths = [Ring(1.16f, 0.06f, 0.24f, 12)], Turn = 12,
        },
        ["octopus"] = new(Bodies.Octopus)
        {
            Leaves = "#2A5A7A #8CC8E8", Blossom = foam, Eyes = (new(0, 1.02f, 0.44f), 0.15f), Wreaths = [Ring(0.66f, 0, 0.4f, 18)],
        },
        ["seahorse"] = new(Bodies.Seahorse)
        {
            Leaves = "#2C7A6E #A8E08A", Blossom = foam, Eyes = (new(0, 1.55f, 0.26f), 0.13f),
            Wreaths = [Ring(1.12f, 0.05f, 0.2f, 11)], Turn = -62,
        },
    };

    static (Vector3, Vector3, int) Ring(float up, float forward, float wide, int count) => (new(0, up, forward), new(wide, 0.045f, wide * 0.94f), count);
}
