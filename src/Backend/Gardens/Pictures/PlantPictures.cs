using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Takes pictures of plants where they grow: a few of a kind in their bed, before a wall or in a pond. Small ones are larger than life.
static class PlantPictures
{
    /// Room for the plants in metres, and the largest factor by which small ones are enlarged.
    const float Tall = 1.35f, Wide = 2.5f, Deep = 1.3f, MaxScale = 2.2f;

    /// Height of the camera and its distance from the plants in metres.
    const float High = 1.5f, CameraDistance = 4.9f;

    /// Distance between neighbours relative to their size, so that they touch.
    const float Apart = 0.72f;

    static readonly Hour light = Hour.Morning with { SunAngles = new(-40, 322, 0), HazeStart = 14 };

    /// Takes a PNG. Any thread can call this; it fails without a display.
    public static Task<byte[]> Take(string plant, string? look, int width, int height)
    {
        var model = Models.Find(plant);
        // The camera looks further down at low plants.
        float share = model.Size.Y * ScaleOf(model) / Tall, down = MathF.Atan((High - 0.1f - 0.48f * share) / CameraDistance) * 180 / MathF.PI;
        var shot = new Shot(width, height, new(0, High, CameraDistance), new(-down, 0, 0))
        {
            View = float.Lerp(15, 26, share), Shadows = 6, HasSky = true, Light = light,
        };
        return shot.Take(bundle => Lay(bundle, model, model[look ?? model.Variants[0]]));
    }

    static float ScaleOf(Model model) => MathF.Min(MaxScale, MathF.Min(Tall / model.Size.Y, Wide / model.Size.X));

    static void Lay(BundleBuilder bundle, Model model, Form form)
    {
        bundle.Lay(new Ground("#6BA345 #8ABB58"));
        bundle.PutHills([new(-26, 3.2f, "#5DAF3F #9BD256") { Seed = 1 }, new(-44, 6.4f, "#3F8A35 #9BD256") { Seed = 2 }], "#24613A #8CC656");
        bundle.PutClouds("#C9DCE4 #FDFDFA");
        bundle.Put(new Hedge(11) { Height = 1.1f }, new(0, 0, -3.2f));
        bool isPotted = Pots.All.Contains(model);
        if (model.Spot == Spot.Wall) bundle.Put(new House(), new(0, 0, -Deep / 2));
        if (model.Spot == Spot.Water) bundle.Lay(new Pond(Wide + 0.7f, Deep + 0.7f), new(0, 0.02f, 0));
        else if (!isPotted) bundle.Put(new Bed(Wide + 0.7f, Deep + 0.5f));
        Plant(bundle, model, form);
        bundle.Meadow("#78AC4A #C8E08A", at => isPotted || MathF.Abs(at.X) > Wide / 2 + 0.5f || MathF.Abs(at.Z) > Deep / 2 + 0.5f,
            count: 1100, wide: 4, near: 4, far: -3);
    }

    static void Plant(BundleBuilder bundle, Model model, Form form)
    {
        var random = new Random(model.Name.Length);
        bool isFree = model.Spot != Spot.Wall;
        float scale = ScaleOf(model), step = MathF.Max(model.Size.X, model.Size.Z) * scale * Apart;
        int columns = Math.Max(1, (int)(Wide / step)), rows = isFree ? Math.Max(1, (int)(Deep / step)) : 1;
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                // Every other row is shifted, and the corners stay empty, since the bed is oval.
                var at = new Vector2(column - (columns - 1) / 2f + (row % 2 - 0.5f) * (rows > 1 ? 0.4f : 0), (rows - 1) / 2f - row) * step;
                if (at.X * at.X / (Wide * Wide) + at.Y * at.Y / (Deep * Deep) > 0.25f) continue;
                if (isFree) at += new Vector2(random.Between(-0.1f, 0.1f), random.Between(-0.1f, 0.1f)) * step;
                bundle.Put(form, new(at.X, 0.03f, at.Y), turn: isFree ? random.Between(-40, 40) : 0, scale: scale * random.Between(0.9f, 1.05f));
            }
    }

    /// Plastered wall for climbing plants.
    sealed record House : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) => parts[StandardMaterials.Plain]
            .Plank(new(0, 1, -0.08f), new(Wide + 1.6f, 2, 0.14f), "#D9BE98 #FBEBD2")
            .Plank(new(0, 2.03f, -0.06f), new(Wide + 1.8f, 0.08f, 0.24f), "#A8623E #D8946A");
    }
}
