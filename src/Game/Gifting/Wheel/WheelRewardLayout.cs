using Tollmere.Transactions;

namespace Hollyrest;

/// What a spin has brought, or the bright place that waits for it.
public class WheelRewardLayout : Layout
{
    readonly SceneObject awaited = null!;
    readonly WheelPrize prize = null!;

    /// Takes the reward; nothing for one that is still on its way.
    public override void SetData(object? data)
    {
        base.SetData(data);
        awaited.ActiveSelf = data is null;
        prize.SetActive(data is LineItem);
        prize.SetData(data);
    }

    public override void Clear()
    {
        base.Clear();
        prize.Clear();
    }
}
