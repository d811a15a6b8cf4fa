using Hollyrest;
using Kinloft.Client.Config;
using Kinloft.Common.PhoneAuthentication;
using Kinloft.Common.PlayerXp;
using Stage;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Friends;
using Verrow.Common.LoginRewards;

sealed class FriendSamples : Samples
{
    static readonly string[] names = ["Theo Okafor", "Yuki Hartwell", "Clementine Winterbourne", "Emil Fairweather", "Paloma Birch", "Mei Hartwell"];

    public FriendSamples()
    {
        Add("FriendFlower", Profile(1), ("nobody", null), ("long", Profile(2)));
        Add("FriendsMeadow", Bed(4), ("one", Bed(1)), ("none", Bed(0)));
        Add("FriendButtonLayout", Row(0), ("long", Row(2)));
        Add("FriendRequestsLayout", 2, ("many", 123));
        Add("FriendHeaderLayout", "Players you may like");
        Add("FriendsNoteLayout", "Nobody is called “Wilhelmina”");
        Add("FriendsLockLayout", 5);
        Add("SuggestedFriendButtonLayout", Suggested(0),
            ("long", Suggested(2)),
            ("sent", Suggested(1, FriendsUserStatus.Sent)),
            ("friend", Suggested(3, FriendsUserStatus.Accepted)),
            ("asks", Suggested(4, FriendsUserStatus.Pending)));
        Add("SuggestedFriendCard", Suggested(0), ("long", Suggested(2)), ("sent", Suggested(1, FriendsUserStatus.Sent)));
        Add("PendingFriendButtonLayout", Row(1, FriendsUserStatus.Pending), ("long", Row(2, FriendsUserStatus.Pending)), ("accepted", Row(1)));
        Add("EmptyPendingLayout", true, ("after others", false));
        Add("FriendsPendingInvitesPopup", (object?)null);
        Add("FriendsSearchPopup", true);
        Add("FriendDeclinePopup", (Profile(2), 0));
        Add("FriendsRetractInvitePopup", (Row(0).UserData!, 0));
        Add("FriendRequestAcceptedPopup", new FriendRequestAcceptedPopup.Data(Profile(1), IsAccepting: false),
            ("long", new FriendRequestAcceptedPopup.Data(Profile(2), IsAccepting: true)));
        Add("FriendsRemovePopup", new FriendsRemovePopup.Data(1, ShowReportOption: false), ("report", new FriendsRemovePopup.Data(1, ShowReportOption: true)));
        Add("DeleteFriendPopup", Profile(2));
        Add("FriendsDesignerIdLayout", "48213");
        Add("ContactButtonLayout", new FriendButtonData { Text = "Anna Schmidt", ButtonText = "Invite" },
            ("long", new FriendButtonData { Text = "Wilhelmina von der Gartenlaube-Rosenstrauch", ButtonText = "Einladen" }));
        Add("InviteSourceButtonLayout", static () => FriendsUtils.GetFacebookButtonData(),
            ("contacts", static () => FriendsUtils.GetContactsButtonData()),
            ("invite", static () => FriendsUtils.GetInviteButtonData()));
        Add("InviteStep", new InviteStep.Data(Track(4), 3), ("claimable", new InviteStep.Data(Track(5), 2)));
        Add("InviteFriendsProgressLayout", new IncentivizedInviteData { RewardTrackData = Track(4) },
            ("begun", new IncentivizedInviteData { RewardTrackData = Track(0) }),
            ("claimable", new IncentivizedInviteData { RewardTrackData = Track(5) }),
            ("completed", new IncentivizedInviteData { RewardTrackData = Track(12) }));
        Add("StoreButtonInvites", new IncentivizedInviteData { RewardTrackData = Track(5) }, ("claimed", new IncentivizedInviteData { RewardTrackData = Track(4) }));
        Add("FriendsHelpedPopup", new FriendsHelpedData(240, [Profile(0), Profile(1), Profile(2)]), ("one", new FriendsHelpedData(80, [Profile(2)])));
        Add("FreeUseProfileIcon", new List<ProfileData> { Profile(0), Profile(1) });
        Add("FreeUseCountdownLayout", static () => Tollmere.Time.Now + 20_000);
        Add("PhoneVerificationPopup", new PhoneData("49", "170 1234567"));
        Add("CountryCodePopup", CountryCodes.Countries);
        Add("CountryCodeLayout", CountryCodes.Countries[0], ("long", new CountryCodes.Country("CD", "Democratic Republic of the Congo", "243")));
        Add("FriendActionsLayout", Profile(1));
        Add("CommunityFooterButtonLayout",
            new CommunityFooterButtonLayout.CommunityFooterButtonData("Friend requests", "EmailOpen", static () => { }, static () => 3),
            ("off", new CommunityFooterButtonLayout.CommunityFooterButtonData("Freundschaftsanfragen", "Gift", null, null)));
        Add("BlurredFriendLayout", 3);
        Add("FriendsLeaderboardLayout", Board(1), ("many", Board(6)), ("nobody", null));
        Add("FriendGradientButton", FriendsUserStatus.Unknown,
            ("sent", FriendsUserStatus.Sent),
            ("asks", FriendsUserStatus.Pending),
            ("friend", FriendsUserStatus.Accepted));
    }

    protected override void FillManagers()
    {
        // The feature is switched off while the manager is created, so that it sends no requests.
        ConfigService.Config["friends_feature_enable"] = "false";
        var friends = Engine.Add<FriendsManager>();
        ConfigService.Config.Remove("friends_feature_enable");
        friends.Pending.AddRange(Enumerable.Range(0, 3).Select(static one => Row(one, FriendsUserStatus.Pending).UserData!));
        friends.Waiting.HasNext = false;
        friends.Suggested.AddRange([Suggested(0).UserData!, Suggested(2).UserData!]);
    }

    /// Rewards for invited friends. Two steps are claimed from three friends on, and all four from ten on.
    static RewardTrackData Track(int friends)
    {
        var track = new RewardTrackData();
        List<LineItem> gemsAndCans = [Gems(500), new(Table.Currency, Currency.WateringCan, 5)];
        track.Set(new RewardTrackCMSData { Required = [1, 3, 5, 10], Rewards = [[Gems(150)], [Gems(300)], gemsAndCans, [Gems(1000)]] });
        track.Set(new RewardTrackProgressDto { Progress = friends, NextReward = friends < 3 ? 0 : friends < 10 ? 2 : 4 });
        return track;
    }

    static LineItem Gems(int count) => new(Table.Currency, Currency.Diamonds, count);

    static ProfileData Profile(int number) =>
        new() { UserId = 1_000_000 + 7 * number, Name = names[number], PlayerXpState = new PlayerXpDto { Level = 12 + number }, StarScore = 4.71 };

    static FriendButtonData Row(int number, FriendsUserStatus status = FriendsUserStatus.Accepted) => new FriendButtonData().Set(new(Profile(number))
    {
        Status = status, IsRead = true, LastLoginTime = Loop.UtcNow.AddHours(-2 * number).AddMinutes(-5),
    });

    static FriendButtonData Suggested(int number, FriendsUserStatus status = FriendsUserStatus.Unknown) => new FriendButtonData().Set(new(Profile(number))
    {
        Status = status, Description = number == 2 ? "Du hast für diesen Garten gestimmt" : "You liked this garden", Garden = "garden",
    });

    static LeaderboardSectionData Board(int friends)
    {
        var places = Enumerable.Range(0, friends).Select(static one => new LeaderboardItemData(one + 1, "4.71", Profile(one)));
        return new("", [.. places], default, null, new("", "", static _ => ""));
    }

    static FriendsMeadow.Data Bed(int friends) =>
        new(new FriendButtonData().Set(new(new ProfileData { Name = "Marigold" })), [.. Enumerable.Range(0, friends).Select(static one => Row(one))]);
}
