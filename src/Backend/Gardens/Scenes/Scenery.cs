using System.Numerics;
using System.Xml.Linq;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Adds the parts that most gardens have in common: light, hills, clouds and grass.
static class Scenery
{
    public static void Light(this BundleBuilder bundle, Hour hour)
    {
        bundle.Add(new XElement(nameof(Surroundings), new XAttribute("name", "surroundings"), new XAttribute("wind", 1), BundleBuilder.Record("hour", hour)));
        bundle.Add(new XElement(
            nameof(Sun), new XAttribute("name", "sun"), new XAttribute("rotation", BundleBuilder.FormatValue(hour.SunAngles)),
            new XAttribute("color", BundleBuilder.FormatValue(hour.SunColor)), new XAttribute("intensity", hour.SunPower),
            new XAttribute("keepsShadows", true)));
    }

    /// Adds an empty object for each place below one called "places", with a child for every copy.
    public static void Mark(this BundleBuilder bundle, IEnumerable<Place> places)
    {
        bundle.Add(Spot("places", default, 0, places.Select(static place =>
            Spot(place.Name, place.At, place.Turn, place.Copies.Select((copy, i) => Spot($"copy-{i}", copy, place.TurnOf(i), []))))));

        static XElement Spot(string name, Vector3 at, float turn, IEnumerable<XElement> below) =>
            new(
                "Object", new XAttribute("name", name), new XAttribute("position", BundleBuilder.FormatValue(at)),
                new XAttribute("rotation", BundleBuilder.FormatValue(new Vector3(0, turn, 0))), below);
    }

    /// Adds the model that a place has in the garden's picture.
    public static void Fill(this BundleBuilder bundle, Place place)
    {
        var form = Models.Form(place.Shows, place.Variant);
        if (place.Copies is []) bundle.Put(form, place.At, place.Turn);
        for (int i = 0; i < place.Copies.Count; i++)
            bundle.Put(
                form,
                place.At + Vector3.Transform(place.Copies[i], Quaternion.CreateFromYawPitchRoll(place.Turn * MathF.PI / 180, 0, 0)),
                place.Turn + place.TurnOf(i));
    }

    public static void PutHills(this BundleBuilder bundle, Hills[] ridges, ColorRamp? woods)
    {
        foreach (var ridge in ridges)
        {
            bundle.Lay(ridge);
            if (woods is { } leaves) bundle.PutInstances(new FarTree(leaves) { Seed = ridge.Seed }, ridge.GetTreePlaces(40));
        }
    }

    /// Adds green hills with woods below white clouds. Further ridges stand behind them.
    public static void PutGreenHills(this BundleBuilder bundle, params Hills[] further)
    {
        bundle.PutHills(
            [
                new(-30, 3.4f, "#5DAF3F #9BD256") { Seed = 1 }, new(-44, 6.4f, "#3F8A35 #9BD256") { Seed = 2 },
                new(-62, 10.5f, "#3A8A48 #5DAF3F") { Seed = 3 }, .. further,
            ],
            "#24613A #8CC656");
        bundle.PutClouds("#C9DCE4 #FDFDFA");
    }

    public static void PutClouds(this BundleBuilder bundle, ColorRamp tone)
    {
        bundle.Lay(new Cloud(tone) { Seed = 5 }, new(-17, 24, -82), scale: 1.6f);
        bundle.Lay(new Cloud(tone) { Seed = 6 }, new(15, 30, -88), scale: 2.1f);
        bundle.Lay(new Cloud(tone) { Seed = 7 }, new(52, 26, -90), scale: 1.9f);
        bundle.Lay(new Cloud(tone) { Seed = 8 }, new(-55, 31, -90), scale: 2.2f);
    }

    /// Scatters copies of a small mesh at random over the ground, wherever "isFree" allows it.
    public static void Scatter(
        this BundleBuilder bundle, MeshForm form, int count, Predicate<Vector3> isFree,
        float rise = 0, float wide = 8, float near = 6, float far = -6)
    {
        var random = new Random(count);
        bundle.PutInstances(form, random.PickPlaces(count, () => new(random.Between(-wide, wide), rise, random.Between(far, near)), isFree, 0.8f, 1.4f));
    }

    /// Adds grass and daisies at random, more densely near the viewer, where every blade is visible.
    public static void Meadow(
        this BundleBuilder bundle, ColorRamp blades, Predicate<Vector3> isFree, int count = 2500,
        bool daisies = true, float wide = 9, float near = 13, float far = -7)
    {
        var random = new Random(7);
        for (int kind = 0; kind < 3; kind++) bundle.PutInstances(new Tuft(blades) { Seed = 40 + kind }, Places(count, 0.7f, 1.5f));
        if (daisies) bundle.PutInstances(new Perennial
        {
            Height = 0.1f, Leaves = 0, Stems = 1, Thick = 0.003f, Bow = 0.4f,
            Blossom = new Star { Count = 8, Eye = Color.Parse("#F2B233"), Size = 0.03f }
        }, Places(count / 9, 0.8f, 1.4f));

        IEnumerable<Matrix4x4> Places(int count, float smallest, float largest) => random.PickPlaces(
            count, () => new(random.Between(-wide, wide), 0, near - MathF.Pow(random.NextSingle(), 1.4f) * (near - far)), isFree, smallest, largest);
    }

    /// Picks places until enough of them are free. Each gets a random scale and turn.
    static IEnumerable<Matrix4x4> PickPlaces(this Random random, int count, Func<Vector3> pick, Predicate<Vector3> isFree, float smallest, float largest)
    {
        for (int i = 0; i < count;)
        {
            var at = pick();
            if (!isFree(at)) continue;
            i++;
            yield return Matrix4x4.CreateScale(random.Between(smallest, largest)) * Matrix4x4.CreateRotationY(random.NextSingle() * MathF.Tau)
                * Matrix4x4.CreateTranslation(at);
        }
    }
}
