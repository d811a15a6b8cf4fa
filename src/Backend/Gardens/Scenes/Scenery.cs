using System.Numerics;
using System.Xml.Linq;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// What most gardens have around them.
static class Scenery
{
    public static void Light(this Plot plot, Hour hour, float wind)
    {
        plot.Add(new XElement(nameof(Surroundings), new XAttribute("name", "surroundings"), new XAttribute("wind", wind), Plot.Record("hour", hour)));
        plot.Add(new XElement(nameof(Sun), new XAttribute("name", "sun"), new XAttribute("rotation", Plot.Spell(hour.SunAngles)), new XAttribute("color", Plot.Spell(hour.SunColor)), new XAttribute("intensity", hour.SunPower), new XAttribute("keepsShadows", true)));
    }

    /// An empty object, with one below it for each copy.
    public static void Mark(this Plot plot, Place place) =>
        plot.Add(new XElement("Object", new XAttribute("name", place.Name), new XAttribute("position", Plot.Spell(place.At)), new XAttribute("rotation", Plot.Spell(new Vector3(0, place.Turn, 0))),
            place.Copies.Select(static (copy, i) => new XElement("Object", new XAttribute("name", $"copy {i}"), new XAttribute("position", Plot.Spell(copy))))));

    public static void PutHills(this Plot plot, Hills[] ridges, Tone? woods)
    {
        foreach (var ridge in ridges)
        {
            plot.Lay(ridge);
            if (woods is { } leaves) plot.Sow(new FarTree(leaves) { Seed = ridge.Seed }, ridge.Woods(40));
        }
    }

    public static void PutClouds(this Plot plot, Tone tone)
    {
        plot.Lay(new Cloud(tone) { Seed = 5 }, new(-17, 24, -82), scale: 1.6f);
        plot.Lay(new Cloud(tone) { Seed = 6 }, new(15, 30, -88), scale: 2.1f);
        plot.Lay(new Cloud(tone) { Seed = 7 }, new(52, 26, -90), scale: 1.9f);
        plot.Lay(new Cloud(tone) { Seed = 8 }, new(-55, 31, -90), scale: 2.2f);
    }

    /// Grass with daisies in it, denser towards the visitor, where every blade shows.
    public static void Meadow(this Plot plot, Tone blades, Predicate<Vector3> isFree, int count = 1500, bool daisies = true, float wide = 9, float near = 6.2f, float far = -7)
    {
        var random = new Random(7);
        for (int kind = 0; kind < 3; kind++) plot.Sow(new Tuft(blades) { Seed = 40 + kind }, Places(count, 0.7f, 1.5f));
        if (daisies) plot.Sow(new Perennial { Height = 0.1f, Leaves = 0, Stems = 1, Thick = 0.003f, Bow = 0.4f, Blossom = new Star { Count = 8, Eye = Color.Parse("#F2B233"), Size = 0.03f } }, Places(count / 9, 0.8f, 1.4f));

        IEnumerable<Matrix4x4> Places(int count, float smallest, float largest)
        {
            for (int i = 0; i < count;)
            {
                var at = new Vector3(random.Between(-wide, wide), 0, near - MathF.Pow(random.NextSingle(), 1.4f) * (near - far));
                if (!isFree(at)) continue;
                i++;
                yield return Matrix4x4.CreateScale(random.Between(smallest, largest)) * Matrix4x4.CreateRotationY(random.NextSingle() * MathF.Tau) * Matrix4x4.CreateTranslation(at);
            }
        }
    }
}
