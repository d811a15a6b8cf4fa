using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

/// An achievement: how far the player is, what there is to do, and what it brings.
public class AchievementItemGroup : Layout
{
    const float ShadowAlpha = 0.4f;

    /// Of the texts, and of a title with two lines.
    const float TextsHeight = 120, TitleHeight = 62;

    /// What stands beside the texts, and each reward.
    const float Beside = 172, RewardWidth = 120;

    readonly RadialProgressBarGeneric radialProgressBar = null!;
    readonly Label text = null!, subText = null!;
    readonly SceneObject checkmark = null!, rewardsContainer = null!, headerRoot = null!;
    readonly CountdownLayout timer = null!;
    readonly Column texts = null!;
    readonly Layout achievementRewardLayoutTemplate = null!;

    /// Pales what is done with.
    readonly SceneObject? foreground;

    /// Behind the time that is left.
    readonly Box headerBand = null!;

    // The button of what can be claimed, or done by inviting.
    readonly Box? claimFace;
    readonly ProceduralImageShadow? claimShadow;
    readonly Label? claimButtonText;
    readonly Icon? claimCheck;

    AchievementItemData? itemData;

    public override void SetData(object? data)
    {
        base.SetData(data);
        timer.Clear();
        if (!CheckData(data, ref itemData)) return;
        texts.Rectangle.Height = TextsHeight + GetMore(itemData, Rectangle.Width);
        subText.Text = itemData.CmsData.SubText;
        subText.SetActive(itemData.CmsData.SubText.Length > 0);
        checkmark.ActiveSelf = itemData.IsFinished;
        foreground.SafeSetActive(itemData.IsFinished);
        SetColors(itemData.IsInviteType ? "gem" : itemData.IsTimed ? "sun" : "leaf");
        CreateUtils.Fill(rewardsContainer, achievementRewardLayoutTemplate, itemData.GetRewards());
        headerRoot.ActiveSelf = itemData.EndOfTime > 0;
        if (itemData.EndOfTime <= 0) return;
        timer.SetData(itemData.EndOfTime);
        timer.OnCountdownEnded += static () => _ = Engine.Get<AchievementsManager>()?.FetchAchievementProgress();
    }

    /// What a title with more than two lines needs.
    public float GetMore(AchievementItemData one, float width)
    {
        text.Text = one.AchievementTitle;
        float room = width - Beside - one.GetRewards().Count * RewardWidth;
        return room > 0 ? MathF.Max(0, text.HeightFor(room) - TitleHeight) : 0;
    }

    void SetColors(string kind)
    {
        Color color = Styles.Get<Color>(kind), dark = Styles.Get<Color>($"{kind}Dark");
        string label = TextFormat.ColoredToProgressLabel(itemData!.CmsData.Type, itemData.CurrentAmount, itemData.TargetAmount, dark);
        radialProgressBar.SetData(new RadialProgressBarGenericData(label, itemData.Progress, itemData.PreviousProgress, color, itemData.IsInviteType));
        Get<Box>()?.OutlineColor = color;
        // White can't be read on yellow.
        var ink = itemData.IsTimed && !itemData.IsInviteType ? dark : Styles.Get<Color>("white");
        headerBand.Enabled = !itemData.IsClaimable && !itemData.IsFinished;
        headerBand.Gradient = Styles.Get<Gradient>($"{kind}Award");
        timer.Object.Below<Label>(inactive: true)!.Color = headerBand.Enabled ? ink : dark;
        if (claimFace is null) return;
        claimFace.Gradient = Styles.Get<Gradient>($"{kind}Award");
        claimShadow!.EffectColor = color.WithAlpha(ShadowAlpha);
        Object.Below<PillClaimAnimation>(inactive: true)?.SetShadow();
        claimButtonText?.Color = claimCheck!.Color = ink;
    }

    /// Where it flies from: its own picture, or all of them.
    public Vector3 SourceOf(LineItem reward)
    {
        var own = rewardsContainer.AllBelow<AchievementRewardLayout>().FirstOrDefault(one => one.Reward.Equals(reward));
        return new((own?.Rectangle ?? rewardsContainer.Rectangle!).WorldArea.Center, 0);
    }

    public override void Clear()
    {
        base.Clear();
        timer.Clear();
    }
}
