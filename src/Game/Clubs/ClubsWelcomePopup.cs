namespace Hollyrest;

/// Welcomes the player to his club.
public class ClubsWelcomePopup : Panel<ClubData>
{
    readonly Label titleLabel = null!, dailyItemLabel = null!, experienceLabel = null!;
    readonly ClubLayout clubLayout = null!;

    protected override void Take(ClubData club)
    {
        clubLayout.SetData(club);
        titleLabel.Text = string.Format(StringConstants.Clubs.ClubsWelcomeTitle, club.Name);
        dailyItemLabel.Text = TextFormat.Highlight(StringConstants.Clubs.ClubsWelcomeDailyItemInfo);
        experienceLabel.Text = string.Format(
            StringConstants.Clubs.ClubsWelcomeXpInfo, $"<color=#{GameConstants.Colors.ToHex(Styles.Get<Color>("quiet"))}>", "</color>");
    }

    public override void Clear()
    {
        base.Clear();
        clubLayout.Clear();
    }
}
