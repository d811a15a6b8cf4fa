using System.Collections;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Congratulates the player on a complete collection, and hands out its prize.
public class NurtureRegionCompletionPopup : Panel
{
    const int MaxRewards = 2, IconSize = 38;

    /// Longest wait for the collection's image, so that the prize can be claimed without a connection.
    const double MaxImageWaitSeconds = 3;

    readonly ImageLoader image = null!;
    readonly Label collectionName = null!;
    readonly Button claimButton = null!;
    readonly List<ImageLoader> rewardImages = [];
    readonly List<Label> rewardLabels = [];
    readonly List<SceneObject> rewardGroups = [];

    readonly List<SceneObject> animSources = [];

    NurtureCollectionData? collection;

    NurtureRegionCompletionPopupAnim Anim => Get<NurtureRegionCompletionPopupAnim>()!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref collection)) return;
        image.SetData(AssetManager.GetPath(collection.CMSData?.ImageId ?? 0));
        collectionName.Text = collection.Name;
        claimButton.Interactable = true;
        List<LineItem> rewards = [.. collection.Rewards.OrderBy(static reward => reward.id).Take(MaxRewards)];
        for (int i = 0; i < MaxRewards; i++)
        {
            rewardGroups[i].ActiveSelf = i < rewards.Count;
            if (i >= rewards.Count) continue;
            rewardImages[i].SetData(GetImage(rewards[i]));
            rewardLabels[i].Text = rewards[i].IsCurrency() ? TextFormat.ToCurrencyLabelWithSizedIcon(rewards[i], IconSize) : $"×{rewards[i].c}";
        }
        Run(ShowOnceLoaded());
    }

    IEnumerator ShowOnceLoaded()
    {
        double latest = Loop.UnscaledNow + MaxImageWaitSeconds;
        yield return Wait.While(() => image.IsPending && Loop.UnscaledNow < latest);
        Anim.UseBlocker(false);
    }

    static string? GetImage(LineItem reward) =>
        reward.IsCurrency() && reward.id != Currency.Water ? LineItemUtils.FindCurrency(reward.id)?.ImageSmall : reward.GetLineItemImage();

    public async void OnClaimTapped()
    {
        if (collection is not { } complete || !claimButton.Interactable) return;
        claimButton.Interactable = false;
        await Busy.While(claimButton, CollectionPrize.Claim(complete, animSources.FirstOrDefault()));
        // The prize may have opened a box of seed packs above this popup, and only the top popup can be closed.
        if (this.Exists() && collection == complete) CloseOnceOnTop(base.OnClosePressed);
    }

    /// Closing the popup claims the prize, too, since the player can't claim it anywhere else.
    public override void OnClosePressed()
    {
        if (collection is null) base.OnClosePressed();
        else OnClaimTapped();
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
        rewardImages.ForEach(static image => image.Clear());
    }
}
