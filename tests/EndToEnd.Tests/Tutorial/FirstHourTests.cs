using Hollyrest;
using Hollyrest.Backend;
using SharedModel;
using Stage;
using Tollmere;
using Tollmere.Econ;

/// A new player, led by what the server publishes.
public class FirstHourTests() : PlayingTest(isLed: true)
{
    static DesignScreen Garden => Canvas.TopScreen!.Get<DesignScreen>()!;
    static DesignData Design => GlobalData.DesignData!;

    /// What a lesson points at, as soon as it lets the player.
    static void TapTarget(string name)
    {
        Until(() => Canvas.FindUITarget(name) is not null && TargetUtils.TutorialHighlight is not { Blocked: true, HasHighlight: false });
        Frames(40);
        Finger.Tap(Canvas.FindUITarget(name)!.Object);
    }

    static void ChooseAnything()
    {
        Until(static () => Garden.SelectionPanel.Object.AllBelow<ItemButton>().Any());
        Frames(20);
        Finger.Tap(Garden.SelectionPanel.Object.AllBelow<ItemButton>().First(static one => one.Object.IsActive));
    }

    static void StepIn()
    {
        var first = Engine.Get<NUFManager>()!.ChallengeProgression!.GetNufChallenges()![0];
        TapTarget($"challengeEnter{first.Id}");
        Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false });
    }

    static void StartAgain()
    {
        End();
        Begin();
    }

    [Fact]
    public void All_lessons_can_be_read_and_speak_every_language()
    {
        Log.SetChannel(Log.Channel.NUF, on: true);
        var published = typeof(LocalServer).Assembly;
        string[] files = [.. published.GetManifestResourceNames().Where(static name => name.StartsWith("nuf/", StringComparison.Ordinal) && !name.Contains("nuf_") && !name.EndsWith("progression.json", StringComparison.Ordinal))];
        Assert.NotEmpty(files);
        foreach (string file in files)
        {
            using var text = new StreamReader(published.GetManifestResourceStream(file)!);
            var lesson = JSONUtils.ProcessToDict<object?>(text.ReadToEnd())!;
            var flow = new NUFFlow();
            flow.LoadData(lesson);
            flow.Cleanup();
            Assert.NotEmpty(flow.Steps);
            Assert.Empty(from key in Words(lesson) from language in GameText.Languages where !GameText.In(language).ContainsKey(key) select $"{file}: {key} in {language}");
        }
    }

    static IEnumerable<string> Words(object? written) => written switch
    {
        Dictionary<string, object?> part => part.SelectMany(static one => one is { Key: "title" or "text" or "body" or "button", Value: string word } ? [word] : Words(one.Value)),
        List<object?> list => list.SelectMany(Words),
        _ => [],
    };

    [Fact]
    public void New_players_are_led_through_their_first_garden_and_back_to_it_when_they_leave()
    {
        long coins = GlobalData.UserData!.Inventory!.GetCount(Table.Currency, Currency.Coins);
        Tap("Let’s go");
        Until(static () => Canvas.PopupCount == 0);
        Frames(60);
        StartAgain();
        StepIn();
        Assert.True(NUFManager.IsFreeItemsEnabled);

        TapTarget("spawnerIcon2");
        ChooseAnything();
        Until(static () => Design.EntryData.Items.Any(static item => item != 0));
        StartAgain();
        StepIn();

        foreach (int slot in Design.SceneData.GetAllRequiredSpawnersIds().Where(static slot => Design.EntryData.Items[slot] == 0).ToArray())
        {
            TapTarget($"spawnerIcon{slot}");
            ChooseAnything();
            Until(() => Design.EntryData.Items[slot] != 0);
        }
        TapTarget("FinishButtonSelectionPanel");
        Tap("Claim");
        Until(static () => Canvas.IsTopScreen(Screens.LandingScreen) && !NUFManager.IsNUFFlowActive);
        Assert.True(NUFManager.FinishedNUFOnRails);
        Assert.False(NUFManager.IsFreeItemsEnabled);
        Assert.True(GlobalData.UserData!.Inventory!.GetCount(Table.Currency, Currency.Coins) > coins);

        // What was learnt isn't taught again.
        StartAgain();
        Frames(120);
        Assert.False(NUFManager.IsNUFFlowActive);
    }
}
