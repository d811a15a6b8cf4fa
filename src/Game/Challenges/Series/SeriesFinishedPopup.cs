namespace Hollyrest;

/// The first series is done: its prizes are the player's, and this is where they wait.
public class SeriesFinishedPopup : Panel
{
    const double SecondsToArrive = 5;

    readonly ImageLoader seriesImageLoader = null!;
    readonly Label buttonText = null!, subtitle = null!, bodySubText = null!;

    /// Whoever was quick has taken them before the last garden.
    bool arePrizesWaiting;

    public override void SetData(object? data)
    {
        base.SetData(data);
        arePrizesWaiting = NUFManager.IsOver && !NUFManager.GetFlag(SaveKeys.NUFFlags.HasTakenSeriesPrize, false);
        string name = GlobalData.GameData?.Series.GetLocalized(GameConstants.Configs.NufSeriesId)?.Name ?? StringConstants.NUF.IslandParadise;
        subtitle.Text = SafeSet.Format(StringConstants.NUF.YouCompletedTheSeries, "seriesName", name);
        bodySubText.Text = arePrizesWaiting ? StringConstants.NUF.HeadToInbox : StringConstants.NUF.HeadToProfile;
        buttonText.Text = arePrizesWaiting ? StringConstants.NUF.GoToInbox : StringConstants.Continue;
        seriesImageLoader.SetData(GameConstants.Images.GetImage(GameConstants.Images.NufSeriesId));
    }

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(NUFEvent.ClosedSeriesFinishedPopup);
        if (arePrizesWaiting) _ = OpenInbox();
        else EventManager.Invoke(NUFEvent.UnclaimedAchievements);
    }

    /// Whoever leaves it and comes back begins as ever.
    static async Task OpenInbox()
    {
        NUFManager.Instance?.SetProfileOpenInbox(true);
        EventManager.Invoke(InputEvent.OnFooterPressed, "ProfileScreen");
        double end = Loop.Now + SecondsToArrive;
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
