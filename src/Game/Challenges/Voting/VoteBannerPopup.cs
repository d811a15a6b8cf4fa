namespace Hollyrest;

/// A few words over the tab of voting, for those who haven't been there for a while.
public class VoteBannerPopup : Panel
{
    const string Tab = "footerTab2", VotingScreen = "VotePreScreen";

    /// Of the upright window that it goes across, and what stays free at its sides.
    const float Widest = 750, Edge = 16;

    static readonly Func<string>[] messages =
    [
        static () => StringConstants.VotingBannerMessages.EarnCoinsAndDiamonds,
        static () => StringConstants.VotingBannerMessages.LetsVote,
        static () => StringConstants.VotingBannerMessages.ChooseYourFavourite,
    ];

    static int shown;

    readonly Bubble bubble = null!;
    readonly Label label = null!;

    /// Null while there is no such tab.
    public static VoteBannerPopup? Show()
    {
        if (CanvasManager.Instance is not { } canvas || canvas.FindUITarget(Tab) is not { } tab
            || CreateUtils.Create<VoteBannerPopup>(canvas.Layers.ScreensOverlay.Object, nameof(VoteBannerPopup)) is not { } banner) return null;
        banner.SetData(messages[shown++ % messages.Length]());
        banner.PointAt(tab);
        banner.Sequence = AnimUtils.GetOpenTween(banner.bubble.Object).With(banner);
        return banner;
    }

    /// Goes along with the player, as long as there is the tab that it speaks of.
    public override void OnCreate() => this.Listen(EngineEvent.OnScreenChanged, () =>
    {
        if (CanvasManager.Instance is not { } canvas || canvas.IsTopScreen(VotingScreen) || canvas.FindUITarget(Tab) is not { } tab) Dismiss();
        else PointAt(tab);
    });

    /// The tabs stand elsewhere in a window of another size.
    public override void Refresh()
    {
        base.Refresh();
        if (CanvasManager.Instance?.FindUITarget(Tab) is { } tab) PointAt(tab);
    }

    void PointAt(UITarget tab)
    {
        bubble.Rectangle.Width = MathF.Min(CanvasManager.Instance!.Layers.Screens.Width, Widest) - 2 * Edge;
        bubble.PointAt(tab, ScreenFrame.IsOnRail(tab.Object));
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        label.Text = data as string ?? "";
    }

    public void OnPressed() => EventManager.Invoke(InputEvent.OnFooterPressed, VotingScreen);

    public override void OnClosePressed() => Dismiss();

    public void Dismiss()
    {
        TweenUtils.SafeKill(Sequence);
        Sequence = AnimUtils.GetCloseTween(bubble.Object, Object.Destroy).With(this);
    }
}
