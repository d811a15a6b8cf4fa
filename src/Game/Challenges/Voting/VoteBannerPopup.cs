namespace Hollyrest;

/// Banner that points at the voting tab and reminds the player to vote.
public class VoteBannerPopup : Panel
{
    const string Tab = "footerTab2", VotingScreen = "VotePreScreen";

    /// Maximum width of the banner including its margins, and the margin at each side.
    const float MaxWidth = 750, Edge = 16;

    static readonly Func<string>[] messages =
    [
        static () => StringConstants.VotingBannerMessages.EarnCoinsAndDiamonds,
        static () => StringConstants.VotingBannerMessages.LetsVote,
        static () => StringConstants.VotingBannerMessages.ChooseYourFavourite,
    ];

    static int shown;

    readonly Bubble bubble = null!;
    readonly Label label = null!;

    /// Creates the banner; null if the footer has no voting tab.
    public static VoteBannerPopup? Show()
    {
        if (CanvasManager.Instance is not { } canvas || canvas.FindUITarget(Tab) is not { } tab
            || CreateUtils.Create<VoteBannerPopup>(canvas.Layers.ScreensOverlay.Object, nameof(VoteBannerPopup)) is not { } banner) return null;
        banner.SetData(messages[shown++ % messages.Length]());
        banner.PointAt(tab);
        banner.Sequence = AnimUtils.GetOpenTween(banner.bubble.Object).With(banner);
        return banner;
    }

    /// The banner stays open on other screens. It closes on the voting screen, and where there is no voting tab.
    public override void OnCreate() => this.Listen(EngineEvent.OnScreenChanged, () =>
    {
        if (CanvasManager.Instance is not { } canvas || canvas.IsTopScreen(VotingScreen) || canvas.FindUITarget(Tab) is not { } tab) Dismiss();
        else PointAt(tab);
    });

    /// The tab moves when the window changes its size.
    public override void Refresh()
    {
        base.Refresh();
        if (CanvasManager.Instance?.FindUITarget(Tab) is { } tab) PointAt(tab);
    }

    void PointAt(UITarget tab)
    {
        bubble.Rectangle.Width = MathF.Min(CanvasManager.Instance!.Layers.Screens.Width, MaxWidth) - 2 * Edge;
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
