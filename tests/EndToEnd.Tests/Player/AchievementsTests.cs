using Hollyrest;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;
using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;
using Tollmere.Econ;
using Currency = Tollmere.Econ.Currency;

public class AchievementsTests : PlayingTest
{
    static int Diamonds => GlobalData.UserData!.Inventory!.GetCount(Table.Currency, Currency.Diamonds);

    static bool Shows(string text) => Canvas.TopPopup?.AllBelow<Label>().Any(label => label.Text.Contains(text)) == true;

    /// Hands in a garden for a challenge that is open now.
    void Enter()
    {
        var challenge = Calendar.Between(Server.Clock.Now, Server.Clock.Now).First(static one => one.Type == ChallengeType.Daily);
        int[] items = Designer.Design(Neighbour.All[0], challenge);
        foreach (int item in items.Where(static item => item != 0)) Server.Controls.Give(AuthServices.UserId, $"2_{item}", 1);
        Assert.Null(Answer(ChallengeServices.SubmitChallenge(new() { EventId = challenge.Id, Items = [.. items], Users = [.. items.Select(static _ => 0)] }, debitItems: false)).Error);
    }

    [Fact]
    public void The_first_garden_is_an_achievement_and_its_reward_is_claimed_once()
    {
        Until(static () => CommonServiceFactory.GetService<PusherService>().Channels.Values.Any(static entry => entry.Channel is { IsSubscribed: true }));
        Enter();
        Until(static () => Engine.Get<AchievementsManager>()!.ClaimableCount == 1);
        int diamonds = Diamonds;
        Canvas.OpenPopup("AchievementsPopup");
        Until(static () => Canvas.TopPopup?.Get<AchievementsPopup>() is { IsAnimating: false });
        Finger.Tap(Canvas.TopPopup!.AllBelow<AchievementItemLayout>().First().Object);
        Finger.Tap(Canvas.TopPopup!.AllBelow<AchievementItemLayout>().First().Object);
        Until(() => Diamonds == diamonds + 25);
        Until(static () => Engine.Get<AchievementsManager>()!.ClaimableCount == 0 && Shows("Finish gardens: 5"));
        Assert.False(Shows(StringConstants.Claim));
    }
}
