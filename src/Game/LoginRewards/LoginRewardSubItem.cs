using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// One thing on the card of a day's reward. The picture of a currency shows a larger heap on later days, and items have a count.
public class LoginRewardSubItem : Layout<LoginRewardSubItem.Data>
{
    public new sealed record Data(int Index, LineItem Reward, bool IsComplete = false);

    readonly ImageLoader imageLoader = null!;
    readonly Pill badge = null!;

    public bool IsItem => Shown?.Reward.IsItem() == true;

    protected override void Take(Data one)
    {
        imageLoader.SetData(GetImage(one));
        badge.SetActive(one.Reward.IsItem());
        badge.Set(TextFormat.CurrencyFormat(one.Reward.c), Styles.Get<Color>(one.IsComplete ? "leaf" : "ink"));
    }

    static string? GetImage(Data data)
    {
        bool isHeap = data.Reward.IsCurrency() && !data.Reward.IsTrees();
        if (!isHeap || data.Reward.GetCurrency() is not { Images: { Count: > 0 } heaps }) return data.Reward.GetLineItemImage();
        return heaps.OrderBy(static heap => heap.Amount).ElementAt(Math.Min(data.Index, heaps.Count - 1)).Path;
    }

    /// Pops the count badge with a sound, for items, which don't fly to the purse.
    public Sequence AnimateBadge(float duration) => new Sequence().Insert(0, () =>
    {
        badge.SetColor(Styles.Get<Color>("leaf"));
        EventManager.Invoke(AudioEvent.OnLevelUpItemIncrement);
    }).Insert(0, LoginRewardItem.Pop(badge.Object, duration));

    public override void Clear()
    {
        base.Clear();
        imageLoader.Clear();
    }
}
