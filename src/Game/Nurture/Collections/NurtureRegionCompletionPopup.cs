using Tollmere.Transactions;

namespace Hollyrest;

/// A collection is complete: the player gets what was promised for it.
public class NurtureRegionCompletionPopup : Panel
{
    const int MaxRewards = 2, IconSize = 38;

    readonly Label collectionName = null!;
    readonly Button claimButton = null!;
    readonly List<ImageLoader> rewardImages = [];
    readonly List<Label> rewardLabels = [];
    readonly List<SceneObject> rewardGroups = [];

    /// Where the rewards fly off.
    readonly List<SceneObject> animSources = [];

    NurtureCollectionData? collection;

    NurtureRegionCompletionPopupAnim Anim => Get<NurtureRegionCompletionPopupAnim>()!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref collection)) return;
        collectionName.Text = collection.Name;
        claimButton.Interactable = true;
        List<LineItem> rewards = [.. collection.Rewards.OrderBy(static reward => reward.id).Take(MaxRewards)];
        for (int i = 0; i < MaxRewards; i++)
        {
            rewardGroups[i].ActiveSelf = i < rewards.Count;
            if (i >= rewards.Count) continue;
            rewardImages[i].SetData(rewards[i].GetLineItemImage());
            rewardLabels[i].Text = rewards[i].IsCurrency() ? TextFormat.ToCurrencyLabelWithSizedIcon(rewards[i], IconSize) : $"x{rewards[i].c}";
        }
        Anim.UseBlocker(false);
    }

    /// After a failure the prize is still there, and claimed the next time that the game starts.
    public async void OnClaimTapped()
    {
        if (collection is null || Engine.Get<NurtureManager>() is not { } manager) return;
        claimButton.Interactable = false;
        var prize = await manager.TryClaimCollectionPrize(collection.Id);
        if (!Engine.IsRunning || !this.Exists()) return;
        if (prize is not null) EffectsLayerController.Controller?.PlayCurrencyAnimation(prize, animSources.FirstOrDefault()?.Position);
        EventManager.Invoke(UIEvent.OnNurtureCollectionClaimComplete);
        OnClosePressed();
    }

    public override void Clear()
    {
        base.Clear();
        rewardImages.ForEach(static image => image.Clear());
    }
}
