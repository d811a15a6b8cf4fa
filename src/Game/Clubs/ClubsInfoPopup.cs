using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Explains what clubs are.
public class ClubsInfoPopup : Panel
{
    readonly List<ClubInfoLabelsLayout> texts = [];

    public override void SetData(object? data)
    {
        base.SetData(data);
        string lent = TextFormat.Highlight(StringConstants.Clubs.InfoThisIncludes);
        texts[0].SetData(StringConstants.Clubs.InfoChooseAClub);
        texts[1].SetData($"{lent} {string.Format(StringConstants.Clubs.InfoEachClubHasUpTo, Configs.Clubs.MaxMembers)}");
    }

    public void OnQuestionsPressed() => LinkManager.OpenURL(Configs.Clubs.ClubsFAQLink);
}
