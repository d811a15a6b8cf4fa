namespace Hollyrest;

/// Explains series to players who see the first one, and offers a starter pack.
public class SeriesIntroPopup : Panel
{
    const string Bundle = "StorePopup?target=Starter Pack";

    readonly ImageLoader seriesImageLoader = null!, starterPackImageLoader = null!;
    readonly Label title = null!, body = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        var series = GlobalData.GameData?.Series.GetLocalized(GameConstants.Configs.NufSeriesId);
        title.Text = series?.Name ?? StringConstants.Series.SeriesType;
        body.Text = SafeSet.Format(Loc.Get("Series_Intro"),
            "goal", $"{ChallengeUtils.GetNUFSeriesGoalList(null)[0]}", "total", $"{series?.Challenges.Count}");
        seriesImageLoader.SetData(GameConstants.Images.GetImage(GameConstants.Images.NufSeriesId));
        starterPackImageLoader.SetData(GameConstants.Images.GetImage(GameConstants.Images.StarterPackBundleId));
    }

    public void OnGetBundlePressed()
    {
        OnClosePressed();
        Engine.Get<LinkManager>()?.HandleLink(LinkData.UriPrefix + Bundle);
    }

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(NUFEvent.ClosedSeriesIntroPopup);
    }

    /// One of the buttons has to be chosen.
    public override bool OnBackPressed() => true;
    public override bool IsNeededByTutorial => true;

    public override void Clear()
    {
        base.Clear();
        seriesImageLoader.Clear();
        starterPackImageLoader.Clear();
    }
}
