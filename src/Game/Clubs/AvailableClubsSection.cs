using System.Numerics;

namespace Hollyrest;

/// Offers a few clubs to those who have none.
public class AvailableClubsSection : Layout
{
    const float Spacing = 12;

    readonly Label descriptionLabel = null!, invitedLabel = null!;

    /// Rows of the template. Their number limits how many clubs are shown.
    readonly List<JoinClubLayout> clubs = [];

    AvailableClubsSectionData? section;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref section);
        var offered = section?.AvailableClubs ?? [];
        descriptionLabel.Text = TextFormat.Highlight(StringConstants.Clubs.ClubsSectionDescription);
        invitedLabel.Text = offered.Count > 0 ? StringConstants.Clubs.TheseClubsHaveInvitedYou : StringConstants.Clubs.NoAvailableClubsRightNow;
        for (int i = 0; i < clubs.Count; i++)
        {
            clubs[i].SetActive(i < offered.Count);
            if (i < offered.Count) clubs[i].SetData(offered[i]);
        }
    }

    /// The template's height includes all rows, so the unused ones are subtracted.
    public override Vector2 GetSize(Vector2 container, object? data)
    {
        int shown = (data as AvailableClubsSectionData)?.AvailableClubs.Count ?? 0;
        float unused = Math.Max(0, clubs.Count - shown) * (clubs[0].RectTransform.Height + Spacing);
        return GetSize() - new Vector2(0, unused);
    }

    public void OnInfoPressed() => ClubsManager.OpenInfoPopup();

    public override void Clear()
    {
        base.Clear();
        foreach (var club in clubs) club.Clear();
    }
}
