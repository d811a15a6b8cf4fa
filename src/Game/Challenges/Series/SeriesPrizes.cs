namespace Hollyrest;

/// Shows the prizes of a challenge's series, and the number of challenges that it takes to win them.
public class SeriesPrizes : Layout<ChallengeData>
{
    /// Enough for the strip to go round without a gap.
    const int Copies = 4;

    const float Gap = 16;

    readonly Label prizesTitle = null!, progressionText = null!, outcome = null!;
    readonly Container prizesContainer = null!;
    readonly SeriesPrizeScrollRect prizeScrollRect = null!;
    readonly Layout prize = null!, separator = null!;

    public SeriesPrizeScrollRect PrizeScrollRect => prizeScrollRect;

    protected override void Take(ChallengeData challenge)
    {
        if (!ChallengeUtils.IsSeries(challenge, out var series, out _)) return;
        prizesTitle.Color = progressionText.Color = ChallengeUtils.GetTypeColor(challenge);
        prizesTitle.Text = StringConstants.Series.SeriesPrizesTitle;
        progressionText.Text = ChallengeUtils.GetSeriesGoalString(challenge, series);
        bool isOpen = ChallengeUtils.IsSeriesGoalOpen(challenge, series), isWon = ChallengeUtils.IsSeriesGoalReached(challenge, series);
        outcome.SetActive(!isOpen);
        outcome.Text = isWon ? StringConstants.Series.SeriesWon : StringConstants.Series.SeriesOutOfReach;
        outcome.Color = Styles.Get<Color>(isWon ? "leafDark" : "bloomDark");
        var prizes = series.Prizes is [var first, ..] ? first.FindAll(static one => !one.IsTitle()) : [];
        prizesContainer.Clear();
        prizesContainer.ChildLayout = new ListLayout(spacing: new(Gap, 0));
        for (int i = 0; i < Copies; i++)
        {
            prizesContainer.PushList(prizes, prize);
            prizesContainer.Push(true, separator);
        }
        prizesContainer.RefreshLayouts();
        prizeScrollRect.SetData(prizes.Count);
    }

    public override void Clear()
    {
        base.Clear();
        prizesContainer.Clear();
    }
}
