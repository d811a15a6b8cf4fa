namespace Hollyrest;

/// Tells the player that the tutorial's series is complete, and leads to its prizes.
public class SeriesFinishedPopup : Panel
{
    const double ScreenTimeoutSeconds = 5;

    readonly ImageLoader seriesImageLoader = null!;
    readonly Label buttonText = null!, subtitle = null!, bodySubText = null!;

    /// Whether the series' prizes are still in the inbox. They can be claimed before the last challenge of the series.
    bool hasUnclaimedPrizes;

    public override void SetData(object? data)
    {
        base.SetData(data);
        hasUnclaimedPrizes = NUFManager.IsOver && !NUFManager.GetFlag(SaveKeys.NUFFlags.HasClaimedSeriesPrize, false);
        string name = GlobalData.GameData?.Series.GetLocalized(GameConstants.Configs.NufSeriesId)?.Name ?? StringConstants.NUF.IslandParadise;
        subtitle.Text = SafeSet.Format(StringConstants.NUF.YouCompletedTheSeries, "seriesName", name);
        bodySubText.Text = hasUnclaimedPrizes ? StringConstants.NUF.HeadToInbox : StringConstants.NUF.HeadToProfile;
        buttonText.Text = hasUnclaimedPrizes ? StringConstants.NUF.GoToInbox : StringConstants.Continue;
        seriesImageLoader.SetData(GameConstants.Images.GetImage(GameConstants.Images.NufSeriesId));
    }

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(NUFEvent.ClosedSeriesFinishedPopup);
        if (hasUnclaimedPrizes) _ = OpenInbox();
        else EventManager.Invoke(NUFEvent.UnclaimedAchievements);
    }

    /// Opens the profile on its inbox tab. The flag is reset afterwards, so that later visits open the usual tab.
    static async Task OpenInbox()
    {
        NUFManager.Instance?.SetProfileOpenInbox(true);
        EventManager.Invoke(InputEvent.OnFooterPressed, "ProfileScreen");
        double end = Loop.Now + ScreenTimeoutSeconds;
        await Wait.Until(() => Loop.Now >= end || CanvasManager.Instance?.TopScreen?.Get<ProfileScreen>() is { IsAnimating: false });
        NUFManager.Instance?.SetProfileOpenInbox(false);
    }

    public override bool OnBackPressed() => true;

    public override void Clear()
    {
        base.Clear();
        seriesImageLoader.Clear();
    }
}
