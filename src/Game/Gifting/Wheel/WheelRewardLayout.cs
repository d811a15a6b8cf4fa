using Tollmere.Transactions;

namespace Hollyrest;

/// A prize that a spin has won, or the empty place that waits for it. The main prize is highlighted.
public class WheelRewardLayout : Layout
{
    public new sealed record Data(LineItem Reward, bool IsHero);

    /// Background of the main prize's label.
    public static readonly Gradient HeroPill = Gradient.Parse("#FFDF8C #F2AA46");
    static readonly Gradient usualPill = Gradient.Parse("#E3F0DC #D6E9CC");

    readonly SceneObject awaited = null!;
    readonly WheelPrize prize = null!;
    readonly Box ground = null!, pill = null!;

    /// Takes the Data of a prize, or null for an empty place.
    public override void SetData(object? data)
    {
        base.SetData(data);
        var won = data as Data;
        awaited.ActiveSelf = won is null;
        prize.SetActive(won is not null);
        prize.SetData(won?.Reward);
        ground.OutlineWidth = won is { IsHero: true } ? 6 : 0;
        pill.SetActive(won is not null && WheelPrize.IsMoney(won.Reward));
        pill.Gradient = won is { IsHero: true } ? HeroPill : usualPill;
        pill.Shadows = won is { IsHero: true } ? Styles.Get<IReadOnlyList<Shadow>>("low") : [];
    }

    public override void Clear()
    {
        base.Clear();
        prize.Clear();
    }
}
