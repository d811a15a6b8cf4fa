using System.Numerics;

namespace Hollyrest;

/// First page of the welcome popup: introduces the event and its grand prize.
public class CoopWelcomeLayout : Layout<CoopWelcomeLayout.Data>
{
    public new sealed record Data(CoopData CoopData, Action OnButtonPressed);

    /// Height of a page that has room for the players' pictures in full size, their height, and their scale on lower pages.
    const float FullSizePageHeight = 1040, Faces = 148, SmallScale = 0.55f;

    /// Upward shift of the background, whose top the frame crops. On low pages the prize stands higher, and the background moves up with it.
    const float BackgroundOffsetY = 74, LowPageBackgroundOffsetY = 120;

    readonly CoopGroup coopGroup = null!;
    readonly ImageLoader garden = null!;
    readonly CoopRewardsLayout rewardsLayout = null!;
    readonly RewardPicture prize = null!;
    readonly CoopPartnerGoalLayout partnerGoalLayout = null!;
    readonly Label titleLabel = null!, subtitleLabel = null!;

    public override Vector2 GetSize(Vector2 container, object? data) => CoopWelcomePopup.GetPageSize(container);

    protected override void Take(Data page)
    {
        if (page.CoopData is not { CMSData: { } row } coop) return;
        coopGroup.SetData(coop);
        rewardsLayout.SetData(row);
        prize.SetData(row.GrandPrize.FirstOrDefault());
        partnerGoalLayout.SetData(0);
        titleLabel.Text = string.Format(StringConstants.Coop.WelcomeTitle, row.Name);
        subtitleLabel.Text = SafeSet.Format(StringConstants.Coop.WelcomeSubtitle,
            "goalCount", $"{coop.MaxCount}", "goalName", TextFormat.ToLowerNoun(row.GoalNamePlural) ?? "") ?? "";
        Get<UIAnalytics>()?.Send();
    }

    /// On low pages the players' pictures shrink, to leave more room for the prize.
    public override void Refresh()
    {
        base.Refresh();
        bool isHigh = Rectangle.Height >= FullSizePageHeight;
        float share = isHigh ? 1 : SmallScale;
        partnerGoalLayout.Object.LocalScale = new(share);
        partnerGoalLayout.Get<Sizing>()!.PreferredHeight = Faces * share;
        garden.Rectangle.AnchoredPosition = new(0, isHigh ? BackgroundOffsetY : LowPageBackgroundOffsetY);
    }

    public void OnPressed()
    {
        Shown?.OnButtonPressed();
        EventManager.Invoke(AudioEvent.OnConfirm);
    }

    public override void Clear()
    {
        base.Clear();
        coopGroup.Clear();
        rewardsLayout.Clear();
        prize.Clear();
        partnerGoalLayout.Clear();
    }
}
