using System.Numerics;

namespace Hollyrest;

/// On an image: what a team lets grow, live. Beside the pictures of its levels lies a scene whose layers come up one after the other,
/// so that every token adds leaves.
public class CoopGrowth : Component
{
    /// What the scene's address has in place of a picture's level.
    const string Growing = "-growing", Layer = "layer", Flowers = "flowers";

    /// Of all its layers, so many a second.
    const float Speed = 0.22f;

    const float Youngest = 0.55f, Sways = 5;

    readonly SpaceImage image = null!;

    StillLife? stage;
    SceneObject? set, flowers;
    SceneObject[] layers = [];
    Package? package;
    string? address;
    float grown = -1;

    /// From bare wire, 0, to full bloom, 1. It gets there before one's eyes.
    public float Growth { get; set; }

    public bool IsThere => layers.Length > 0;

    /// Takes the picture of a level. Until the scene is there, somebody else shows that.
    public async void Show(string? picture)
    {
        string? wanted = picture?.LastIndexOf('-') is > 0 and var end ? picture[..end] + Growing : null;
        if (wanted == address) return;
        Clear();
        address = wanted;
        var loaded = Engine.Get<AssetManager>()?.GetAsset(wanted);
        await PackageUtils.AwaitFinished(loaded);
        if (!this.Exists() || address != wanted || loaded?.Data is not SceneObject template) return;
        package = loaded;
        loaded.AddReference();
        stage = new("team") { ShadowDistance = 2.6f };
        stage.Around.Wind = 0.7f;
        (stage.Camera.FieldOfView, stage.Camera.Object.LocalPosition, stage.Camera.Object.LocalAngles) = (14.2f, new(0, 1.72f, 8.4f), new(-6, 0, 0));
        set = stage.Add(template);
        var parts = set.AllBelow<MeshRenderer>().Select(static part => part.Object).ToList();
        layers = [.. parts.Where(static part => part.Name == Layer)];
        flowers = parts.Find(static part => part.Name == Flowers);
        image.Camera = stage.Camera;
        Grow(Growth);
    }

    public override void OnUpdate()
    {
        if (set is null) return;
        if (Machine.HasGraphicsCard) set.LocalAngles = new(0, MathF.Sin((float)Loop.Now * 0.6f) * Sways, 0);
        else image.IsResting = grown == Growth;
        if (grown != Growth) Grow(grown < Growth ? MathF.Min(Growth, grown + Speed * Loop.Delta) : Growth);
    }

    /// The layer that comes up is still narrow.
    void Grow(float share)
    {
        grown = share;
        for (int i = 0; i < layers.Length; i++)
        {
            float own = Math.Clamp(share * layers.Length - i, 0, 1);
            layers[i].ActiveSelf = own > 0;
            layers[i].LocalScale = new Vector3(float.Lerp(Youngest, 1, own), 1, float.Lerp(Youngest, 1, own));
        }
        flowers?.ActiveSelf = share >= 1;
    }

    public override void OnDisable() => Clear();

    public void Clear()
    {
        image.Camera = null;
        stage?.Destroy();
        package?.RemoveReference();
        (stage, set, flowers, layers, package, address, grown) = (null, null, null, [], null, null, -1);
    }
}
