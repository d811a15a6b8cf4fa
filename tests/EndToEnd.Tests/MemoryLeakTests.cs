using Hollyrest;
using Stage;

public class MemoryLeakTests : PlayingTest
{
    const int Rounds = 20;

    /// Memory leak limit in bytes per round. The record of each tap stays below it, a leaked screen doesn't.
    const int MaxLeakedBytes = 100_000;

    [Fact]
    public void Looking_at_everything_again_leaves_nothing_behind()
    {
        for (int i = 0; i < 4; i++) LookAround();
        var before = Parts();
        long memory = GC.GetTotalMemory(forceFullCollection: true);
        for (int i = 0; i < Rounds; i++) LookAround();
        // Leak check: a letter may arrive during the rounds, but not one in each.
        Assert.Equal("",
            string.Join(", ",
                Parts().Where(kind => kind.Value >= before.GetValueOrDefault(kind.Key) + Rounds)
                    .Select(kind => $"{kind.Key}: {before.GetValueOrDefault(kind.Key)}, then {kind.Value}")));
        long kept = (GC.GetTotalMemory(forceFullCollection: true) - memory) / Rounds;
        Assert.True(kept < MaxLeakedBytes, $"Each round keeps {kept} bytes");

        static Dictionary<string, int> Parts() => Scene.All<Component>(inactive: true).CountBy(static part => part.GetType().Name).ToDictionary();
    }

    static void LookAround()
    {
        foreach (string screen in (string[])["NurseryScreen", "VotePreScreen", "LeaderboardsScreen", "ProfileScreen", Screens.LandingScreen])
        {
            EventManager.Invoke(InputEvent.OnFooterPressed, screen);
            Settle();
        }
        foreach (string popup in (string[])["StorePopup", "SettingsPopup"])
        {
            Canvas.OpenPopup(popup);
            Settle();
            Canvas.CloseCurrentPopup();
            Settle();
        }
        UserLevelManager.ShowProgressionPopup();
        Settle();
        Canvas.CloseCurrentPopup();
        Settle();
    }

    static void Settle()
    {
        Until(static () => !IsCalling);
        Frames(40);
    }
}
