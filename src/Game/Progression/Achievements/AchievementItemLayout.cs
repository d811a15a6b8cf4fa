using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

/// An achievement in a list, with a template for each state. Once it is reached, a tap takes its reward, and the row makes room.
public class AchievementItemLayout : Layout
{
    const float ShrinkSeconds = 0.5f;
    const double CheckMarkSeconds = 0.5;

    readonly AchievementItemGroup progressGroup = null!;
    readonly Button button = null!;
    readonly CanvasGroup content = null!;
    readonly PillClaimAnimation? pillClaimAnimation;

    AchievementItemData? itemData;
    Sequence? claimSequence;

    /// Its reward was taken just now.
    public bool IsClaiming => claimSequence is not null;

    /// How much higher the row is when there is more to say than what to do.
    public float MoreHeight { get; set; }

    AchievementsPopup? Popup => Object.Above<AchievementsPopup>();
    LineItem SeedPackBox => itemData?.Rewards.Find(LineItemUtils.IsSeedPackBox) ?? default;

    public override Vector2 GetSize(Vector2 container, object? data)
    {
        var size = base.GetSize(container, data);
        return data is AchievementItemData { HasMoreToSay: true } ? size with { Y = size.Y + MoreHeight } : size;
    }

    public override void SetData(object? data)
    {
        // Shown anew, it is another one, or further on.
        StopClaiming();
        base.SetData(data);
        progressGroup.SetData(data);
        pillClaimAnimation?.Clear();
        content.Alpha = 1;
        if (!CheckData(data, ref itemData)) return;
        button.Interactable = itemData.IsReadyToClaim || itemData.CanInvite || !SeedPackBox.IsDefault;
    }

    public override void Clear()
    {
        base.Clear();
        StopClaiming();
        itemData = null;
        progressGroup.Clear();
    }

    public void PressAchievementHandler()
    {
        if (itemData is null) return;
        if (itemData.CanInvite)
        {
            Get<UIAnalytics>()?.Tell();
            Engine.Get<InviteManager>()?.Invite("achievements");
        }
        else if (itemData.IsReadyToClaim) ClaimAchievement(itemData);
        else if (!SeedPackBox.IsDefault) CanvasManager.Instance?.OpenPopup<SeedPackBoxInformationPopup>(SeedPackBox.id);
    }

    async void ClaimAchievement(AchievementItemData claimed)
    {
        if (Engine.Get<AchievementsManager>() is not { } achievements) return;
        button.Interactable = false;
        try
        {
            if (await achievements.ClaimAchievement(claimed) is not { } answer) return;
            if (!this.Exists() || !Engine.IsRunning) return;
            if (answer.IsSuccess)
            {
                Celebrate(claimed);
                return;
            }
            AchievementsManager.HandleClaimError(answer);
        }
        catch (Exception exception) { Log.LogException(exception); }
        if (itemData == claimed) button.Interactable = true;
    }

    /// What was won flies, even when the row shows something else by now.
    void Celebrate(AchievementItemData claimed)
    {
        EventManager.Invoke(NUFEvent.OnAchievementClaimed);
        EventManager.Invoke(UIEvent.OnAchievementClaimed);
        var rewards = claimed.GetRewards().Select(static one => one.Actual).ToLookup(LineItemUtils.IsTitle);
        Vector3 source = new(progressGroup.RewardsCenter, 0);
        if (rewards[false].Any()) EffectsLayerController.Controller?.PlayCurrencyAnimation([.. rewards[false]], source);
        if (rewards[true].Any()) EventManager.Invoke(AudioEvent.OnClaimCurrency, rewards[true].ToList());
        _ = Unpacking.Open(rewards[false]);
        foreach (var _ in rewards[true]) EffectsLayerController.Controller?.PlayTitleFooterAnimation(source, "footerTab4", Vector3.Zero);
        if (itemData == claimed)
        {
            Leave();
            return;
        }
        EventManager.Invoke(UIEvent.OnAchievementsUpdated);
        TellOfRewards();
    }

    static void TellOfRewards() => EventManager.Invoke(GameEvent.OnInventoryChanged, GlobalData.UserData?.Inventory);

    /// What there is to do next shows where it belongs, once the list is filled again. Elsewhere the row stays.
    void Leave()
    {
        claimSequence = new Sequence();
        if (pillClaimAnimation is not null) claimSequence.Append(pillClaimAnimation.AnimateCheckmarkInSequence());
        claimSequence.AppendWait(CheckMarkSeconds);
        if (Popup is { } popup && Object.Above<Container>() is { } list)
        {
            popup.AwaitAnimation(Object, animating: true);
            claimSequence.Append(list.AnimateRectSize(Index, -AchievementsPopup.Spacing, ShrinkSeconds, Ease.InOutCubic)).Join(content.FadeTo(0, ShrinkSeconds));
        }
        claimSequence.Then(StopClaiming);
    }

    void StopClaiming()
    {
        if (claimSequence is not { } running) return;
        claimSequence = null;
        TweenUtils.SafeKill(running);
        Popup?.AwaitAnimation(Object, animating: false);
        TellOfRewards();
    }
}
