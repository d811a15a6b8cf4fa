using Hollyrest;
using Stage;

public class NextGiftTests : GameTest
{
    /// It comes nine hours and a half later: the server's day may end while the player's goes on.
    [Theory]
    [InlineData(10, "9 h 23 m", "LoginRewards_PopupSubTitle")]
    [InlineData(20, "Tomorrow", "LoginRewards_MoreRewards")]
    public void The_next_gift_is_promised_for_tomorrow_only_where_it_comes_then(int hour, string day, string promise)
    {
        Loop.UtcNow = DateTime.SpecifyKind(Loop.UtcNow.Date.AddHours(hour), DateTimeKind.Local).ToUniversalTime();
        Samples.FillAllManagers();
        Assert.Contains(day, Open(null).Items[4].Object.AllBelow<Label>().Select(static label => label.Text));
        Assert.Equal(Loc.Get(promise), Open("full").Subtitle.Get<Label>()!.PlainText);
    }

    LoginRewardPopup Open(string? sample)
    {
        canvas.ClearPopupStack();
        var data = Samples.For(nameof(LoginRewardPopup)).First(one => sample is null || one.Name == sample).Data;
        canvas.OpenPopup<LoginRewardPopup>(((Func<object>)data!)());
        Frames(60);
        return canvas.TopPopup!.Get<LoginRewardPopup>()!;
    }
}
