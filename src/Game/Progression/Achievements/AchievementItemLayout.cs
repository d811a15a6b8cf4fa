using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

/// An achievement in a list. Once it is reached, a tap takes its reward, and the row makes room.
public class AchievementItemLayout : Layout
{
    const float ShrinkSeconds = 0.5f;
    const double CheckMarkSeconds = 0.5;

    readonly AchievementItemGroup progressGroup = null!;
    readonly Button button = null!;
    readonly CanvasGroup content = null!;
    readonly SceneObject claimFrame = null!;
    readonly Pill pricePill = null!;
    readonly PillClaimAnimation pillClaimAnimation = null!;

    AchievementItemData? itemData;
    Sequence? claimSequence;

    // Heights of the row, without and with something to press.
    public float CollapsedHeight { get; set; } = 150;
    public float ExpandedHeight { get; set; } = 240;

    /// What a finished one leaves of its row.
    public float FinishedHeight { get; set; } = -20;

    AchievementsPopup? Popup => Object.Above<AchievementsPopup>();
    LineItem SeedPackBox => itemData?.Rewards.Find(LineItemUtils.IsSeedPackBox) ?? default;

    static bool IsReadyToClaim(AchievementItemData one) => one is { IsCompleted: true, IsFinished: false };
    static bool CanInvite(AchievementItemData one) => one is { IsInviteType: true, IsCompleted: false, IsFinished: false };

    public override Vector2 GetSize(Vector2 container, object? data) =>
        base.GetSize(container, data) with { Y = data is AchievementItemData one && (IsReadyToClaim(one) || CanInvite(one)) ? ExpandedHeight : CollapsedHeight };

    public override void SetData(object? data)
    {
        // Shown anew, it is another one, or further on.
        StopClaiming();
        base.SetData(data);
        progressGroup.SetData(data);
        if (!CheckData(data, ref itemData)) return;
        bool isReady = IsReadyToClaim(itemData), canInvite = CanInvite(itemData);
        pillClaimAnimation.Clear();
        pillClaimAnimation.SetActive(isReady || canInvite);
        pricePill.Set(canInvite ? StringConstants.Invite : StringConstants.Claim);
        claimFrame.ActiveSelf = isReady;
        content.Alpha = itemData.IsFinished ? 0.6f : 1;
        button.Interactable = isReady || canInvite || !SeedPackBox.IsDefault;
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
        if (CanInvite(itemData)) Engine.Get<InviteManager>()?.Invite("achievements");
        else if (IsReadyToClaim(itemData)) ClaimAchievement(itemData);
        else if (!SeedPackBox.IsDefault) Engine.Get<CanvasManager>()?.OpenPopup<SeedPackBoxInformationPopup>(SeedPackBox.id);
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
                Celebrate(claimed, achievements.FindAchievement(one => one.CmsData == claimed.CmsData)?.IsFinished == true);
                return;
            }
            AchievementsManager.HandleClaimError(answer);
        }
        catch (Exception exception) { Log.LogException(exception); }
        if (itemData == claimed) button.Interactable = true;
    }

    /// What was won flies, even when the row shows something else by now.
    void Celebrate(AchievementItemData claimed, bool isFinished)
    {
        EventManager.Invoke(NUFEvent.OnAchievementClaimed);
        EventManager.Invoke(UIEvent.OnAchievementClaimed);
        var rewards = claimed.GetActualRewards().ToLookup(LineItemUtils.IsTitle);
        Vector3 source = new(progressGroup.RewardsCenter, 0);
        if (rewards[false].Any()) EffectsLayerController.Controller?.PlayCurrencyAnimation([.. rewards[false]], source);
        _ = Unpacking.Open(rewards[false]);
        foreach (var title in rewards[true])
        {
            EffectsLayerController.Controller?.PlayTitleFooterAnimation(source, "footerTab4", Vector3.Zero);
            UserManager.AddUnseenTitle(title.id);
        }
        if (itemData == claimed) Shrink(isFinished);
    }

    void Shrink(bool isFinished)
    {
        if (Object.Above<Container>() is not { } list) return;
        Popup?.AwaitAnimation(Object, animating: true);
        claimSequence = new Sequence()
            .Append(pillClaimAnimation.AnimateCheckmarkInSequence()).AppendWait(CheckMarkSeconds)
            .Append(list.AnimateRectSize(Index, isFinished ? FinishedHeight : CollapsedHeight, ShrinkSeconds, Ease.InOutCubic))
            .Then(StopClaiming);
        if (isFinished) claimSequence.Join(content.FadeTo(0, ShrinkSeconds));
    }

    void StopClaiming()
    {
        if (claimSequence is not { } running) return;
        claimSequence = null;
        TweenUtils.SafeKill(running);
        Popup?.AwaitAnimation(Object, animating: false);
    }
}
