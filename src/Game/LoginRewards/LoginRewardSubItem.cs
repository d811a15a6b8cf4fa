using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// One of the things that a day brings. The later the day, the larger the heap of coins or diamonds looks.
public class LoginRewardSubItem : Layout<LoginRewardSubItem.Data>
{
    public new sealed record Data(int Index, LineItem Reward);

    readonly ImageLoader imageLoader = null!;

    public bool IsItem => Shown?.Reward.IsItem() == true;

    protected override void Take(Data one) => imageLoader.SetData(GetImage(one));

    static string? GetImage(Data data)
    {
        bool isHeap = data.Reward is { t: Table.Currency, id: Currency.Coins or Currency.Diamonds };
        if (!isHeap || data.Reward.GetCurrency() is not { Images: { Count: > 0 } heaps }) return data.Reward.GetLineItemImage();
        return heaps.OrderBy(static heap => heap.Amount).ElementAt(Math.Min(data.Index, heaps.Count - 1)).Path;
    }

    public override void Clear()
    {
        base.Clear();
        imageLoader.Clear();
    }
}
