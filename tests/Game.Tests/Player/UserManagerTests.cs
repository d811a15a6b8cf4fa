using Hollyrest;
using Kinloft.Common.PlayerXp;
using Tollmere.Econ;
using Verrow.Common.Dtos;
using Verrow.Common.User;
using LocalStorage = Hollyrest.LocalStorage;

public class UserManagerTests : ContentTest
{
    static UserManager Users => Engine.Get<UserManager>()!;

    [Theory]
    [InlineData("9_challenges_123", 123)]
    [InlineData("9_challenges_123_2", 123)]
    [InlineData("9_challenges", 0)]
    [InlineData("9_challenges_spring", 0)]
    [InlineData("", 0)]
    public void An_entry_says_which_challenge_it_is_for(string entry, int challenge) => Assert.Equal(challenge, UserManager.ParseEventId(entry));

    [Fact]
    public void A_player_is_new_until_the_first_entry()
    {
        Assert.True(Users.UserData.IsNew);
        Users.AddChallenge("9_challenges_123");
        Assert.False(Users.UserData.IsNew);
        Assert.Equal("9_challenges_123", Users.UserData.ChallengeEntries![123]);
    }

    /// The open garden is checked against entries and profile, too, when the inventory changes.
    [Fact]
    public void Whoever_hears_of_the_inventory_finds_entries_and_profile_up_to_date()
    {
        Users.AddChallenge("9_challenges_5");
        (int, DateTime?) known = default;
        Users.Listen(GameEvent.OnInventoryChanged, () => known = (ChallengeUtils.EnteredCount, Users.UserData.Profile?.LastBorrowedOn));
        var today = new DateTime(2030, 5, 1, 0, 0, 0, DateTimeKind.Utc);
        Users.Take(Users.UserData, new SyncUserResponse
        {
            EntryIds = new() { Ids = ["9_challenges_123"] },
            Profiles = new() { Users = [new() { Id = Users.UserID, LastBorrowedOn = today }] },
            Inventory = new() { OwnedItems = new() { ["1_2"] = new() { Count = 7 } } },
        });
        // Entry 5 was submitted while this response was on its way, so it is kept.
        Assert.Equal((2, today), known);
    }

    [Fact]
    public void A_profile_keeps_what_the_server_leaves_out_and_tells_who_shows_it()
    {
        int heard = 0;
        var profile = new ProfileData { Name = "Rose", ClubId = "7", StarScore = 4, TitleId = 12, PlayerXpState = new PlayerXpDto { Level = 3 } };
        profile.SetUserPicture("old");
        profile.OnChanged += () => heard++;
        profile.Set(new ProfileDto { Id = 9, StarScore = 4.5 }, raiseEvent: true);
        Assert.Equal(("Rose", "7", "old", 3, 4.5, 0, 1),
            (profile.Name, profile.ClubId, profile.Image, profile.Level, profile.StarScore, profile.TitleId, heard));
    }

    [Theory]
    [InlineData(2, 250, 3)]
    [InlineData(3, 300, 3)]
    [InlineData(4, 600, 4)]
    public void A_profile_that_comes_late_takes_no_level_back(int level, long experience, int shown)
    {
        var profile = new ProfileData { PlayerXpState = new PlayerXpDto { Level = 3, Xp = 300 } };
        profile.Set(new ProfileDto { XpStatus = new() { Level = level, Xp = experience } }, raiseEvent: false);
        Assert.Equal(shown, profile.Level);
    }

    [Fact]
    public void Titles_are_new_until_they_were_all_seen()
    {
        LocalStorage.SetUser(7);
        LocalStorage.SaveFlags("PendingTitles", new Dictionary<string, object?> { ["12"] = true, ["15"] = false, ["17"] = "odd" });
        Assert.Equal(2, UserManager.GetUnseenTitles());
        UserManager.SetTitlesToSeen();
        Assert.Equal(0, UserManager.GetUnseenTitles());
    }

    [Fact]
    public void An_inventory_that_loses_nearly_everything_is_reported()
    {
        var inventory = Users.UserData.Inventory!;
        inventory.SetInventory(Enumerable.Range(1, 11).ToDictionary(static id => id, static _ => 1L), raiseEvent: true);
        Assert.Equal(11, inventory.GetCount(Table.Item));
        Users.UserData.Inventory = new();
        Users.UserData.Inventory.SetInventory(new Dictionary<int, long> { [1] = 1 }, raiseEvent: true);
        Assert.Contains("items were reset from 11 to 1", Assert.Single(TakeErrors()));
    }
}
