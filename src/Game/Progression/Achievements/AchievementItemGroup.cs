using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

/// Shows an achievement: its progress, texts, time limit and rewards.
public class AchievementItemGroup : Layout
{
    const float ShadowAlpha = 0.4f;

    /// Height of the column of texts, and of a title with two lines, in canvas units.
    const float TextsHeight = 120, TitleHeight = 62;

    /// Width of everything beside the texts except the rewards, and of each reward, in canvas units.
    const float ReservedWidth = 172, RewardWidth = 120;

    readonly RadialProgressBarGeneric radialProgressBar = null!;
    readonly Label text = null!, subText = null!;
    readonly SceneObject checkmark = null!, rewardsContainer = null!, headerRoot = null!;
    readonly CountdownLayout timer = null!;
    readonly Column texts = null!;
    readonly Layout achievementRewardLayoutTemplate = null!;

    /// Translucent overlay that fades a finished achievement.
    readonly SceneObject? foreground;

    /// Background of the countdown.
    readonly Box headerBand = null!;

    // Parts of the button that claims or invites; missing in templates without one.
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
        texts.Rectangle.Height = TextsHeight + GetExtraHeight(itemData, Rectangle.Width);
        subText.Text = itemData.CmsData.SubText;
        subText.SetActive(itemData.CmsData.SubText.Length > 0);
        checkmark.ActiveSelf = itemData.IsFinished;
        foreground.SafeSetActive(itemData.IsFinished);
        SetColors(itemData.IsInviteType ? "gem" : itemData.IsTimed ? "sun" : "leaf");
        CreateUtils.Fill(rewardsContainer, achievementRewardLayoutTemplate, itemData.GetRewards());
        headerRoot.ActiveSelf = itemData.Deadline > 0;
        if (itemData.Deadline <= 0) return;
        timer.SetData(itemData.Deadline);
        timer.OnCountdownEnded += static () => _ = Engine.Get<AchievementsManager>()?.FetchAchievementProgress();
    }

    /// Extra height for a title with more than two lines, in canvas units. Overwrites the displayed title in order to measure it.
    public float GetExtraHeight(AchievementItemData one, float width)
    {
        text.Text = one.AchievementTitle;
        float room = width - ReservedWidth - one.GetRewards().Count * RewardWidth;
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

    /// Start of a reward's fly-up animation: the reward's own picture, or else the middle of all rewards.
    public Vector3 GetAnimationSource(LineItem reward)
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
