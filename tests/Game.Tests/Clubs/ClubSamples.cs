using Hollyrest;

sealed class ClubSamples : Samples
{
    static readonly ClubData club = Make("Early\u00a0Waterers Club", 14), full = Make("Honeysuckle\u00a0Gate\u00a0and\u00a0Roses Club", 20);

    public ClubSamples()
    {
        Add("ClubLayout", club, ("long", full));
        Add("JoinClubLayout", club, ("long", full));
        Add("AvailableClubsSection", new AvailableClubsSectionData([club, full, Make("Quiet\u00a0Pond Club", 8)]), ("none", new AvailableClubsSectionData([])));
        Add("ClubsLinkLayout", new ClubsLinkLayout.Data(null, static () => { }), ("long", new ClubsLinkLayout.Data(full, static () => { })));
        Add("ClubHeader", new ClubHeaderData(club, []), ("long", new ClubHeaderData(full, [])));
        Add("ClubUserProfileLayout", new ClubUserProfileData(1_000_003, 1), ("twentieth", new ClubUserProfileData(1_000_014, 20)));
        Add("ClubInfoLabelsLayout", "Members lend each other one item a day. A club has up to 20 members.");
        Add("ClubsLockLayout", 10);
        Add("ClubsInfoPopup", (object?)null);
        Add("ClubsLeavePopup", club, ("long", full));
        Add("ClubsWelcomePopup", club, ("long", full));
        Add("ClubsPlayersHelpedPopup", new FriendsHelpedData(240, [Somebody(3), Somebody(14)]), ("one", new FriendsHelpedData(80, [Somebody(14)])));
        Add("CoopJoinClubButton", club, ("long", full));
        Add("CoopJoinClubsLayout", new AvailableClubsSectionData([club, full, Make("Quiet\u00a0Pond Club", 8)]));
    }

    protected override void FillManagers()
    {
        foreach (int number in (int[])[3, 14]) Engine.Get<UserManager>()?.GetUserData(1_000_000 + number).Profile = Somebody(number);
    }

    static ClubData Make(string name, int members) => new(name, name, null, [.. Enumerable.Range(1_000_000, members)]);

    static ProfileData Somebody(int number) => new()
    {
        UserId = 1_000_000 + number,
        Name = number == 14 ? "Clementine Winterbourne" : "Odette Fairweather",
        PlayerXpState = new Kinloft.Common.PlayerXp.PlayerXpDto { Level = 14, Xp = 2480 * number },
    };
}
