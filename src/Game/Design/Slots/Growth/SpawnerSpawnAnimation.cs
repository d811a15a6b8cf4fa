using System.Globalization;
using System.Numerics;

namespace Hollyrest;

/// Animation with which items of a category appear. Curves run from 0 to 1; where there are two, each run blends them at random.
public sealed class SpawnerSpawnAnimation
{
    const string Path = "SpawnerSpawnAnimation_";

    static readonly Curve unchanged = new([new(0, 1), new(1, 1)]), still = new([new(0, 0), new(1, 0)]);

    /// In seconds.
    public float Runtime { get; set; } = 0.3f;

    public bool RandomizeScaleBetween2Curves { get; set; }
    public Curve ScaleCurve1 { get; set; } = unchanged;
    public Curve ScaleCurve2 { get; set; } = unchanged;

    /// Each axis has curves of its own.
    public bool AnimateScaleSeparately { get; set; }
    public Curve ScaleXCurve1 { get; set; } = unchanged;
    public Curve ScaleXCurve2 { get; set; } = unchanged;
    public Curve ScaleYCurve1 { get; set; } = unchanged;
    public Curve ScaleYCurve2 { get; set; } = unchanged;
    public Curve ScaleZCurve1 { get; set; } = unchanged;
    public Curve ScaleZCurve2 { get; set; } = unchanged;

    /// Whether the item also moves. Each curve is multiplied by its amount, in metres.
    public bool EnableTransform { get; set; }
    public float TransformXAmount { get; set; }
    public float TransformYAmount { get; set; }
    public float TransformZAmount { get; set; }
    public Curve TransformXCurve1 { get; set; } = still;
    public Curve TransformYCurve1 { get; set; } = still;
    public Curve TransformZCurve1 { get; set; } = still;

    /// Whether the item also turns about the vertical axis. Curves are in degrees, multiplied by MaxRotationDegrees converted to radians: 57 leaves them
    /// unchanged.
    public bool EnableRotation { get; set; } = true;
    public float MaxRotationDegrees { get; set; } = 57;
    public bool RandomizeRotationDirection { get; set; } = true;
    public bool RandomizeRotationBetween2Curves { get; set; }
    public Curve RotationCurve1 { get; set; } = still;
    public Curve RotationCurve2 { get; set; } = still;

    /// The animation for the lowest bit of the item's category mask.
    public static SpawnerSpawnAnimation? GetSpawnAnimation(ItemData? item) => item is null ? null : FetchSpawnAnimation(item.Category & -item.Category);

    public static SpawnerSpawnAnimation? GetDefaultSpawnAnimation() => FetchSpawnAnimation(0);

    static SpawnerSpawnAnimation? FetchSpawnAnimation(long category)
    {
        long file = GetMasks().FirstOrDefault(mask => (mask & category) != 0);
        if (file == 0 && category != 0 && BuildSettings.IsDebugBuild) Output.Warn("Could not find spawn animation for category " + category);
        return Templates.Read<SpawnerSpawnAnimation>(Path + file);
    }

    /// A file's name tells which categories it is for.
    public static IEnumerable<long> GetMasks() =>
        Templates.Names
            .Where(static name => name.StartsWith(Path, StringComparison.Ordinal))
            .Select(static name => long.Parse(name.AsSpan(Path.Length), CultureInfo.InvariantCulture));

    /// So that the first item doesn't have to wait for it.
    public static void ReadAll()
    {
        foreach (long mask in GetMasks()) Templates.Read<SpawnerSpawnAnimation>(Path + mask);
    }

    public Vector3 GetScale(float t, float lerp)
    {
        if (!RandomizeScaleBetween2Curves) lerp = 0;
        if (!AnimateScaleSeparately) return new(Between(ScaleCurve1, ScaleCurve2, t, lerp));
        return new(Between(ScaleXCurve1, ScaleXCurve2, t, lerp), Between(ScaleYCurve1, ScaleYCurve2, t, lerp), Between(ScaleZCurve1, ScaleZCurve2, t, lerp));
    }

    /// In degrees.
    public Vector3 GetRotation(float t, float lerp) =>
        new(0, Between(RotationCurve1, RotationCurve2, t, RandomizeRotationBetween2Curves ? lerp : 0) * MaxRotationDegrees * MathF.PI / 180, 0);

    public Vector3 GetPosition(float t) =>
        new(TransformXCurve1.At(t) * TransformXAmount, TransformYCurve1.At(t) * TransformYAmount, TransformZCurve1.At(t) * TransformZAmount);

    static float Between(Curve one, Curve other, float t, float lerp) => lerp == 0 ? one.At(t) : float.Lerp(one.At(t), other.At(t), lerp);
}
