using Tollmere.Transactions;

namespace Hollyrest;

/// Shows the prize of a collection, either in the section for claimable prizes or in the one for the others. The row collapses once the prize is claimed.
public class NurtureCollectionPrizeLayout : Layout
{
    public new sealed record Data(NurtureCollectionData CollectionData, bool ClaimSection, Action? OnClaim);

    const float Hidden = 25, Waiting = 200, Claimable = 232;
    const double FadeSeconds = 0.25;

    readonly CanvasGroup content = null!;
    readonly Label title = null!;
    readonly Row rewards = null!;
    readonly NurtureCollectionPrizeRewardLayout rewardLayout = null!;
    readonly Button claimButton = null!;
    readonly List<NurtureCollectionPrizeRewardLayout> shown = [];

    Data? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref this.data);
    }

    public override void Refresh()
    {
        base.Refresh();
        Forget();
        if (data?.CollectionData is not { } collection) return;
        bool canClaim = collection.IsPrizeClaimable, isHere = canClaim == data.ClaimSection;
        content.SetActive(isHere);
        content.Alpha = 1;
        Rectangle.Height = !isHere || collection.IsPrizeCollected ? Hidden : canClaim ? Claimable : Waiting;
        if (!isHere) return;
        title.Text = canClaim ? StringConstants.Nurture.PrizesEarnedForCollection
            : collection.IsPrizeCollected ? ""
            : StringConstants.Nurture.PricesForCollection;
        claimButton.SetActive(canClaim);
        if (!collection.IsPrizeCollected) foreach (var reward in collection.Rewards) Show(reward);
    }

    void Show(LineItem reward)
    {
        var one = CreateUtils.AddChild(rewards, rewardLayout);
        one.SetData(reward);
        shown.Add(one);
    }

    public async void OnClaimPressed()
    {
        if (data is not { } claimed) return;
        if (!await Busy.While(claimButton, CollectionPrize.Claim(claimed.CollectionData, Object)) || !this.Exists()) return;
        _ = content.FadeTo(0, FadeSeconds).Then(claimed.OnClaim);
    }

    public override void Clear()
    {
        base.Clear();
        Forget();
    }

    void Forget()
    {
        foreach (var one in shown) one.Object.DestroyNow();
        shown.Clear();
    }
}
