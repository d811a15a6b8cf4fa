using System.Numerics;

namespace Hollyrest;

/// Badge on the icon of an optional slot: the token that filling the slot brings.
public class CoopSpawnerIcon : Layout<Spawner>
{
    /// Direction from the icon's centre to the badge: up and to the right.
    static readonly Vector2 badgeDirection = new(MathF.Sqrt(0.5f));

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

    /// Puts the badge on the icon's rim. The radius is in canvas units.
    public void Place(float radius) => home.AnchoredPosition = badgeDirection * radius;

    public override void Clear()
    {
        base.Clear();
        Animation.Clear();
    }
}
