namespace Hollyrest;

/// Thanks for what members of the player's club have borrowed.
public class ClubsPlayersHelpedPopup : HelpedPopup
{
    readonly Corolla emblem = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        emblem.Seed = ClubsManager.MyClubId ?? "";
    }

    protected override string Amount => StringConstants.Clubs.PlayerHelpedExperienceAmount;

    protected override string GetBorrowersText(int count) =>
        string.Format(StringConstants.Clubs.PlayerHelpedMembers, $"<b>{TextFormat.CurrencyFormat(count)}</b>",
            count < 2 ? StringConstants.Clubs.MemberSingular : StringConstants.Clubs.MembersPlural);
}
