namespace Hollyrest;

/// A club's picture, name and number of members, for popups.
public class ClubLayout : Layout<ClubData>
{
    readonly ClubsGroup clubsGroup = null!;
    readonly Label membersLabel = null!;

    protected override void Take(ClubData club)
    {
        clubsGroup.SetData(club);
        membersLabel.SetActive(club.UserIds is not null);
        membersLabel.Text = TextFormat.ClubMembers(club.UserIds?.Count ?? 0);
    }

    public override void Clear()
    {
        base.Clear();
        clubsGroup.Clear();
    }
}
