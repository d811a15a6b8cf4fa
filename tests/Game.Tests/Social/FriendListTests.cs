using Hollyrest;
using Stage;
using Verrow.Common.Friends;

public class FriendListTests : GameTest
{
    [Fact]
    public void The_garden_of_a_suggested_player_is_a_picture_that_can_be_loaded() =>
        Assert.Equal("http://here/renders/5/512/a.jpg",
            new FriendUserData(new FriendsUserDto { DynamicContent = new() { ["garden"] = "http://here/renders/5/{SIZE}/a.jpg" } }).Garden);

    [Fact]
    public void Whoever_is_too_young_for_friends_can_read_what_they_lend()
    {
        var locked = CreateUtils.Create<FreeUseLockLayout>(Canvas.Create().Object, "FriendsLockLayout")!;
        locked.OnInfoButtonPressed();
        Frames(60);
        Assert.Equal(1, locked.Object.Below<FreeUseInfoLayout>()!.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void The_players_own_place_waits_at_the_edge_until_it_is_in_sight()
    {
        var people = Enumerable.Range(1, 30).Select(static one => new ProfileData { UserId = one == 20 ? GlobalData.UserId : 1000 + one, Name = $"{one}" });
        var places = people.Select(static (profile, i) => new LeaderboardItemData(i + 1, "4.71", profile)).ToList();
        var board = CreateUtils.Create<FriendsLeaderboardLayout>(Canvas.Create().Object, "FriendsLeaderboardLayout")!;
        board.RectTransform.Size = new(750, 486);
        board.SetData(new LeaderboardSectionData("", places, default, null, new("", "", static _ => "")));
        Frames(2);
        SceneObject own = board.Object.Children.Single(static one => one.Get<LeaderboardItem>() is not null);
        Assert.True(own.ActiveSelf);
        // The other entries end where the player's own begins, with a gap of less than one entry.
        float end = board.RectTransform.Width + board.Object.Below<Mask>()!.ClipMargin.Right;
        Assert.InRange(board.RectTransform.Width - own.Rectangle!.Width - end, 0, own.Rectangle.Width);
        own.Get<LeaderboardItem>()!.Pressed!();
        Frames(120);
        Assert.False(own.ActiveSelf);
        Assert.Contains(board.Object.AllBelow<LeaderboardItem>(), static one => one.Position == 20);
    }
}
