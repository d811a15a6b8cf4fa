namespace Hollyrest;

/// Welcomes the player to his club.
public class ClubsWelcomePopup : Panel<ClubData>
{
    readonly Label titleLabel = null!, dailyItemLabel = null!, experienceLabel = null!;
    readonly Corolla emblem = null!;

    protected override void Take(ClubData club)
    {
        emblem.Seed = club.Id;
        titleLabel.Text = string.Format(StringConstants.Clubs.ClubsWelcomeTitle, club.Name);
        dailyItemLabel.Text = TextFormat.Highlight(StringConstants.Clubs.ClubsWelcomeDailyItemInfo);
        experienceLabel.Text = string.Format(StringConstants.Clubs.ClubsWelcomeXpInfo, "", "");
    }
}
