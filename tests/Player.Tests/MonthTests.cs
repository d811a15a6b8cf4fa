using Hollyrest;
using Hollyrest.Backend.Content;
using Kinloft.Common;
using Stage;
using Currency = Tollmere.Econ.Currency;
using Table = Tollmere.Econ.Table;

/// Day after day with two gardens, on which all features meet.
public class MonthTests : PlayingTest
{
    /// To see a whole month, with what opens each day in artifacts/month.txt: DAYS=30 ./test MonthTests
    static readonly int days = int.TryParse(Environment.GetEnvironmentVariable("DAYS"), out int wished) ? wished : 5;

    static long Count(int currency) => GlobalData.UserData!.Inventory!.GetCount(Table.Currency, currency);

    /// Closes what opens by itself, and tells what it was.
    static List<string> CloseAll()
    {
        var seen = new List<string>();
        Frames(240);
        while (Canvas.TopPopup is { } popup)
        {
            Assert.True(seen.Count < 10, $"It never ends: {string.Join(", ", seen)}");
            Until(() => popup.Get<Panel>() is not { IsAnimating: true });
            // An answer to what was pressed has not come by itself.
            if (popup.Get<OneTreePlantedConfirmationPopup>() is null) seen.Add(popup.Name);
            if (popup.Get<OneTreePlantedPurchasePopup>() is { } tree) tree.OnClaimButtonPressed();
            else EventManager.Invoke(InputEvent.OnBackPressed);
            Until(() => Canvas.TopPopup != popup);
            Frames(120);
        }
        return seen;
    }

    void HandIn(Challenge challenge)
    {
        int[] items = Device.Design(Server, AuthServices.UserId, challenge);
        Assert.Null(Answer(ChallengeServices.SubmitChallenge(new() { EventId = challenge.Id, Items = [.. items], Users = [.. items.Select(static _ => 0)] }, debitItems: false)).Error);
        EventManager.Invoke(GameEvent.OnDesignSubmitted);
    }

    [Fact]
    public void No_day_opens_with_more_than_two_popups_and_each_brings_its_gift()
    {
        string file = Path.Combine(Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "artifacts")).FullName, "month.txt");
        File.WriteAllText(file, "");
        Complete(UserServices.SetLevel(6));
        for (int day = 1; day <= days; day++)
        {
            End();
            Loop.UtcNow = Loop.UtcNow.Date.AddDays(1).AddHours(9);
            Begin();
            var morning = CloseAll();
            Until(() => Engine.Get<LoginRewardManager>()!.MonthlyRewardData?.RewardTrackData.Progress == Math.Min(day, 30));
            foreach (var challenge in Calendar.Between(Server.Clock.Now, Server.Clock.Now).Where(static one => one.Type == ChallengeType.Daily).Take(2)) HandIn(challenge);
            Complete(Engine.Get<UserLevelManager>()!.RefreshUserLevel());
            EventManager.Invoke(UIEvent.OnScreenTransitionComplete);
            var later = CloseAll();
            File.AppendAllText(file, $"day {day}, level {GlobalData.Level}, {Count(Currency.Coins)} coins, {Count(Currency.Diamonds)} diamonds: {string.Join(", ", morning)}; after two gardens: {string.Join(", ", later)}\n");
            Assert.True(morning.Count <= 2, $"Day {day}: {string.Join(", ", morning)}");
        }
        Assert.Empty(TakeErrors());
    }
}
