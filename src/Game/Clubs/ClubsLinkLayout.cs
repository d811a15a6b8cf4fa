namespace Hollyrest;

/// Link above a long list of friends that scrolls down to the player's club, or to the clubs that the player can join.
public class ClubsLinkLayout : Layout<ClubsLinkLayout.Data>
{
    public new sealed record Data(ClubData? Club, Action Go);

    readonly Corolla emblem = null!;
    readonly Icon icon = null!;
    readonly Label label = null!;

    protected override void Take(Data link)
    {
        emblem.SetActive(link.Club is not null);
        icon.SetActive(link.Club is null);
        emblem.Seed = link.Club?.Id ?? "";
        label.Text = link.Club?.Name ?? StringConstants.Clubs.JoinTheFun;
    }

    public void OnPressed() => Shown?.Go();
}
