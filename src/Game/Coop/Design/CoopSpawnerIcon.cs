using System.Numerics;

namespace Hollyrest;

/// On the icon of a place that a garden can do without: the token that it brings once it is filled.
public class CoopSpawnerIcon : Layout<Spawner>
{
    /// Upper right, on the icon's rim.
    static readonly Vector2 way = new(MathF.Sqrt(0.5f));

    readonly SceneObject root = null!;
    readonly Rectangle home = null!;
    readonly ImageLoader imageLoader = null!;

    public CoopSpawnerIconAnimation Animation => field ??= Get<CoopSpawnerIconAnimation>()!;

    bool IsVisible => Engine.Get<CoopManager>()?.IsEventLive == true && CoopUtils.HasCoopReward(Shown);

    protected override void Take(Spawner spawner) => imageLoader.SetData(GlobalData.CoopData?.CurrencyData?.ImageMedium);

    public override void Refresh()
    {
        base.Refresh();
        root.ActiveSelf = IsVisible;
    }

    /// As far out as the icon is drawn.
    public void Place(float radius) => home.AnchoredPosition = way * radius;

    public override void Clear()
    {
        base.Clear();
        Animation.Clear();
    }
}
