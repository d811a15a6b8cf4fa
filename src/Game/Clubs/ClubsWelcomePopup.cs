namespace Hollyrest;

/// Welcomes the player to his club.
public class ClubsWelcomePopup : Panel
{
    readonly Label titleLabel = null!, dailyItemLabel = null!, experienceLabel = null!;
    readonly Corolla emblem = null!;

    ClubData? club;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref club)) return;
        emblem.Seed = club.Id;
        titleLabel.Text = string.Format(StringConstants.Clubs.ClubsWelcomeTitle, club.Name);
        dailyItemLabel.Text = TextFormat.Highlight(StringConstants.Clubs.ClubsWelcomeDailyItemInfo);
        experienceLabel.Text = string.Format(StringConstants.Clubs.ClubsWelcomeXpInfo, "", "");
    }
}
