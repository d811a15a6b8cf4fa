using Hollyrest;
using Hollyrest.Backend;
using Hollyrest.Backend.Neighbours;
using Kinloft.Client.Config;
using Kinloft.Client.Services;
using SharedModel;
using Stage;
using Tollmere;
using Tollmere.Econ;
using Tollmere.Transactions;

/// Plays the tutorial that the server publishes, as a new player.
public class FirstHourTests() : PlayingTest(isLed: true, hasTools: false)
{
    /// The player's action for each step of a lesson, in the order in which the steps come.
    static readonly OrderedDictionary<(string Lesson, string Step), Action> answers = new()
    {
        [("NUFFirstGarden", "hello")] = static () => Tap("Let’s go"),
        [("NUFFirstGarden", "the way in")] = StepIn,
        [("NUFFirstGarden", "a place")] = static () => TapTarget("spawnerIcon2"),
        [("NUFFirstGarden", "a tree")] = Choose,
        [("NUFFirstGarden", "the rest")] = FillPlaces,
        [("NUFFirstGarden", "done")] = HandIn,
        [("NUFWishes", "a wish")] = static () => TapTarget("designRequirementButton0"),
        [("NUFWishes", "the rest")] = static () =>
        {
            MeetWishes();
            FillPlaces();
        },
        [("NUFNurseryOpens", "the way there")] = static () => GoThere("footerTab3"),
        [("NUFNurturePrimary", "a box of seeds")] = OpenBox,
        [("NUFNurturePrimary", "into the earth")] = static () => Tap("Grow"),
        [("NUFNurturePrimary", "the next garden")] = static () => TapUntil(
            static () => Canvas.IsTopScreen(Screens.LandingScreen),
            static () => Canvas.TopPopup is null ? Canvas.FindUITarget("footerTab0")?.Object : FindButton("close")),
        [("NUFIntroFiltering", "so much to choose from")] = static () => TapTarget("searchBarAdd"),
        [("NUFIntroFiltering", "a filter")] = static () =>
        {
            TapTarget("filterGroupButton1");
            TapTarget("filterButton0");
            // The filter panel covers the items, so it is closed again.
            TapTarget("searchBarAdd");
        },
        [("NUFChallenge2Results", "the way there")] = static () => GoThere("footerTab4"),
        [("NUFChallenge2Results", "the letter")] = static () => OpenLetter("mail0"),
        [("NUFSeriesPrize", "the way there")] = static () => GoThere("footerTab4"),
        [("NUFSeriesPrize", "the letter")] = static () =>
        {
            OpenLetter("letter1002");
            TapUntil(static () => NUFManager.GetFlag(Tollmere.SaveKeys.NUFFlags.HasClaimedSeriesPrize, false), static () => FindButton("Claim"));
        },
        [("NUFFirstVote", "the way there")] = Vote,
        [("NUFLoginReward", "the way there")] = static () => GoThere("currencyButton"),
        [("NUFLoginReward", "the gift")] = static () =>
        {
            TapTarget("dailyGift");
            Until(static () => HasDailyGift);
        },
        // These lessons are only for players who haven't planted their first seeds at once.
        [("NUFNurtureReminder", "the way there")] = static () => GoThere("footerTab3"),
        [("NUFNurtureSecondary", "where its seeds are")] = static () => TapTarget("nurtureRegionWithSeedPack"),
        [("NUFNurtureSecondary", "which one")] = static () =>
        {
            TapUntil(static () => Canvas.IsTopPopup<GenericConfirmationPopup>(), FindSeeds);
            Tap(StringConstants.Yes);
            Until(NurtureUtils.IsGrowingAny);
        },
    };

    static bool HasDailyGift => NUFManager.GetFlag(Tollmere.SaveKeys.NUFFlags.ClaimedDailyReward, false);

    static DesignScreen Garden => Canvas.TopScreen!.Get<DesignScreen>()!;
    static DesignData Design => GlobalData.DesignData!;
    static NUFManager Tutorial => Engine.Get<NUFManager>()!;

    static (string Lesson, string Step)? Asked => answers.Keys.Where(IsAsked).Cast<(string, string)?>().FirstOrDefault();

    static bool IsAsked((string Lesson, string Step) one) =>
        Tutorial.IsFlowNameActive(one.Lesson) && Tutorial.FindFlow(one.Lesson)?.ActiveStep?.Name == one.Step;

    /// Taps the target of a lesson, as soon as the tutorial doesn't block input.
    static void TapTarget(string name)
    {
        Until(() => Canvas.FindUITarget(name) is not null && TargetUtils.TutorialHighlight is not { Blocked: true, HasHighlight: false });
        Frames(40);
        Finger.Tap(Canvas.FindUITarget(name)!.Object);
    }

    /// Taps a letter. The lesson must not keep the profile on the inbox tab, or a player who leaves the letter for later would always land there.
    static void OpenLetter(string name)
    {
        Assert.False(NUFManager.ProfileOpenInboxTab);
        TapTarget(name);
    }

    static SceneObject? FindButton(string name)
    {
        return CanvasManager.Top?.AllBelow<Button>().FirstOrDefault(one => one.CanReact && (one.Name == name || Says(one)))?.Object;

        bool Says(Button button) => button.Object.AllBelow<Label>().Any(label => label.Text == name);
    }

    /// Repeats the tap until the condition holds, since a pending call or animation may have been in its way.
    static void TapUntil(Func<bool> isDone, Func<SceneObject?> find)
    {
        var sinceTap = System.Diagnostics.Stopwatch.StartNew();
        Until(() =>
        {
            if (isDone()) return true;
            // Downloads need real time.
            Thread.Sleep(2);
            if (sinceTap.Elapsed.TotalSeconds < 0.4 || find() is not { } found) return false;
            Finger.Tap(found);
            sinceTap.Restart();
            return false;
        });
    }

    /// Taps a tab once the lesson points at it. Popups for new levels may come first.
    static void GoThere(string tab)
    {
        TapUntil(static () => TargetUtils.TutorialHighlight?.Object.Below<TooltipPopup>() is not null,
            static () => FindButton("Continue") ?? FindButton("Claim"));
        TapTarget(tab);
    }

    static void StepIn()
    {
        string way = $"challengeEnter{(Tutorial.ChallengeProgression?.GetNufChallenges() ?? ChallengeUtils.GetLive())[0].Id}";
        // An intro popup opens with the card of the first series.
        TapUntil(static () => !Canvas.IsTopScreen(Screens.LandingScreen),
            () => Canvas.IsTopPopup<SeriesIntroPopup>() ? FindButton("Continue") : FindWayIn());
        Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false });

        // The button passes below the footer while its card grows, and can't be tapped there.
        SceneObject? FindWayIn() => Canvas.FindUITarget(way)?.Object is { } enter && Pointers.CanTap(enter) ? enter : null;
    }

    /// Selects another item than the one that may already be selected.
    static void Choose()
    {
        var before = Design.SelectedItem;
        TapUntil(() => Design.SelectedItem is { } chosen && chosen != before, FindOther);

        SceneObject? FindOther() =>
            Garden.SelectionPanel.Object.AllBelow<ItemButton>().FirstOrDefault(one => one.Object.IsActive && one.ItemData != before)?.Object;
    }

    static void MeetWishes()
    {
        while (!Garden.ChallengeRequirementsMet)
        {
            Garden.DeselectSelectedSpawner();
            TapTarget("designRequirementButton0");
            Until(static () => Design.SelectedSpawner is not null);
            Choose();
        }
    }

    static void FillPlaces()
    {
        foreach (int slot in Design.SceneData.GetAllRequiredSpawnersIds().Where(static slot => Design.EntryData.Items[slot] == 0).ToArray())
        {
            TapTarget($"spawnerIcon{slot}");
            Until(() => Design.SpawnerIndex == slot);
            Choose();
        }
    }

    static void HandIn()
    {
        TapTarget("FinishButtonSelectionPanel");
        // Missing items are bought first. No tap while a call is pending, since taps let time pass.
        Until(static () =>
        {
            if (IsCalling) return false;
            if (Canvas.TopPopup?.AllBelow<Button>().FirstOrDefault(static one => one.CanReact && one.Name is "buyButton" or "submitButton") is { } next)
                Finger.Tap(next);
            return ChallengeUtils.IsSubmitted(Design.ChallengeData.Id);
        });
        TapUntil(static () => Canvas.IsTopScreen(Screens.LandingScreen), static () => FindButton("Claim"));
    }

    static void OpenBox()
    {
        Until(static () => Canvas.TopPopup is not null);
        if (Canvas.IsTopPopup<WelcomeCollectionsPopup>()) Tap("Let’s grow");
        Tap("Open the box");
    }

    /// Finds the seeds by their label, since their picture takes no taps before it is drawn.
    static SceneObject? FindSeeds() =>
        Canvas.FindUITarget("nurtureThumbnailGrowButton")?.Object.Parent!.AllBelow<Label>().MinBy(static one => one.Rectangle.WorldArea.Center.Y)?.Object;

    static void Vote()
    {
        GoThere("footerTab2");
        Tap("OK");
        Tap("Start voting");
        Until(static () =>
        {
            if (IsCalling) return false;
            if (Canvas.TopScreen?.AllBelow<VoteLayout>().FirstOrDefault() is { } garden) Finger.Tap(garden);
            return NUFManager.HasVotedOnce;
        });
    }

    [Fact]
    public void All_lessons_can_be_read_and_speak_every_language()
    {
        Log.SetChannel(Log.Channel.NUF, on: true);
        var published = typeof(LocalServer).Assembly;
        string[] files = [.. published.GetManifestResourceNames().Where(IsLesson)];
        Assert.NotEmpty(files);
        foreach (string file in files)
        {
            using var text = new StreamReader(published.GetManifestResourceStream(file)!);
            var lesson = JSONUtils.ProcessToDict<object?>(text.ReadToEnd())!;
            var flow = new NUFFlow();
            flow.LoadData(lesson);
            flow.Cleanup();
            Assert.NotEmpty(flow.Steps);
            Assert.Empty(from key in Words(lesson)
                         from language in GameText.Languages
                         where !GameText.In(language).ContainsKey(key)
                         select $"{file}: {key} in {language}");
        }

        static bool IsLesson(string name) =>
            name.StartsWith("nuf/", StringComparison.Ordinal) && !name.Contains("nuf_") && !name.EndsWith("progression.json", StringComparison.Ordinal);
    }

    static IEnumerable<string> Words(object? written) => written switch
    {
        Dictionary<string, object?> part => part.SelectMany(static one =>
            one is { Key: "title" or "text" or "body" or "button", Value: string word } ? [word] : Words(one.Value)),
        List<object?> list => list.SelectMany(Words),
        _ => [],
    };

    /// The player's next move while no lesson asks for anything.
    static void GoOn()
    {
        if (Canvas.TopPopup is not null)
        {
            if ((FindButton("Continue") ?? FindButton("Claim") ?? FindButton("close") ?? FindButton("Let’s go") ?? FindButton("Cancel")) is { } way)
                Finger.Tap(way);
            Frames(10);
        }
        else if (!Canvas.IsTopScreen<DesignScreen>())
        {
            if (Canvas.FindUITarget("footerTab0") is null) InputManager.OnBackPressed();
            else if (!Canvas.IsTopScreen(Screens.LandingScreen)) TapTarget("footerTab0");
            else if (ChallengeUtils.EnteredCount < 3) StepIn();
        }
        else if (Design.SelectedSpawner is null && RuleUtils.GetRules(Design.ChallengeData) is [var wish, ..])
        {
            var slot = RuleUtils.GetSpawnerForRule(wish, Design)!;
            TapTarget($"spawnerIcon{slot.SpawnerIndex}");
            // The game checks in the background whether this slot starts a lesson, one slot after the other.
            Complete(SpawnerUtilities.ContainsRequirementCategory(slot));
        }
        else
        {
            if (RuleUtils.GetRules(Design.ChallengeData).Count > 0) MeetWishes();
            FillPlaces();
            HandIn();
        }
        Frames(60);
    }

    /// Plays until three gardens are submitted and all lessons are done. Returns the steps in their order.
    static List<(string, string)> Play(Action? afterEachStep = null)
    {
        List<(string, string)> done = [];
        for (int moves = 0; ChallengeUtils.EnteredCount < 3 || Asked is not null || !NUFManager.HasVotedOnce || !HasDailyGift; moves++)
        {
            Assert.InRange(moves, 0, 100);
            if (Asked is not { } asked)
            {
                GoOn();
                continue;
            }
            answers[asked]();
            Until(() => Asked != asked);
            if (done.Contains(asked)) continue;
            done.Add(asked);
            afterEachStep?.Invoke();
        }
        return done;
    }

    /// Plays until the tutorial asks for this step.
    static void PlayUntil((string, string) step)
    {
        while (Asked != step)
            if (Asked is { } asked)
            {
                answers[asked]();
                Until(() => Asked != asked);
            }
            else GoOn();
    }

    /// Everything that must not be granted twice. Coins include the price of one packet of each item, since gardens use up some of its pieces; seeds include
    /// the plant that is growing.
    static (long, int, int, long, int) Purse => (
        Inventory.GetCount(Table.Currency, Currency.Coins) + Inventory.GetOwnedLineItems(Table.Item).Sum(PriceOf),
        Inventory.GetCount(Table.Currency, Currency.Diamonds),
        Inventory.GetCount(Table.Currency, Currency.Water),
        NurtureUtils.GetNurturesInInventoryCount() + NurtureUtils.GetSeedPackBoxesInInventoryCount() + (NurtureUtils.IsGrowingAny() ? 1 : 0),
        GlobalData.Level);

    static long PriceOf(LineItem item) => GlobalData.GameData!.Items[item.id]!.Costs.Sum(static cost => cost.c);

    static void StartAgain()
    {
        Close();
        Begin();
    }

    /// Closes the game after the animations that fill the purse.
    static void Close()
    {
        double end = Loop.Now + 6;
        Until(() => Loop.Now > end);
        End();
    }

    /// Restarts the game on a second device, which has only the account's files.
    static void TakeOtherDevice()
    {
        int player = GlobalData.UserId;
        Close();
        string here = Folders.Data, there = here.EndsWith('2') ? here[..^1] : here + "2";
        if (!Directory.Exists(there))
            foreach (string file in Directory.GetFiles(here, "*", SearchOption.AllDirectories).Where(IsOfAccount))
            {
                string copy = file.Replace(here, there);
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
        Folders.Data = there;
        Begin();
        Assert.Equal(player, GlobalData.UserId);

        static bool IsOfAccount(string file) => Path.GetFileName(file) is var name && (name is "preferences.json" || name.StartsWith("Kinloft.Services.User"));
    }

    [Fact]
    public void New_players_are_led_through_their_first_hour_and_may_close_the_game_or_change_the_device_after_every_step()
    {
        Assert.Equal(answers.Keys.Where(static one => one.Lesson is not ("NUFNurtureReminder" or "NUFNurtureSecondary")), Play());
        var earned = Purse;

        // Further players restart or change the device after every step. They learn the same and get nothing twice, but steps whose screen they have already
        // opened don't come again.
        foreach (Action leave in (Action[])[StartAgain, TakeOtherDevice])
        {
            Close();
            Folders.Data += "b";
            Begin();
            (string, string)[] once = [("NUFNurturePrimary", "into the earth"), ("NUFNurturePrimary", "the next garden"), ("NUFIntroFiltering", "a filter")];
            Assert.Equal(once, answers.Keys.Except(Play(leave)));
            Assert.Equal(earned, Purse);
        }
    }

    /// Leaves a garden that isn't submitted yet. Open filters prevent it, since they would cover the garden again on the return.
    static void LeaveGarden()
    {
        if (!Canvas.IsTopScreen<DesignScreen>() || Garden.SelectionPanel.SearchBar.FilterPanelOpen) return;
        TapUntil(static () => Canvas.IsTopScreen(Screens.LandingScreen), static () => Canvas.TopScreen!.Find("backButton"));
    }

    [Fact]
    public void Whoever_leaves_a_garden_after_a_step_is_led_again_when_they_come_back() =>
        Assert.Equal(answers.Keys.Where(static one => one.Lesson is not ("NUFNurtureReminder" or "NUFNurtureSecondary")), Play(LeaveGarden));

    [Fact]
    public void Whoever_leaves_the_first_garden_while_it_is_handed_in_is_led_there_no_more_and_pays_for_the_next_one()
    {
        using var line = BeginOnBadLine();
        PlayUntil(("NUFFirstGarden", "done"));
        int told = 0;
        Tutorial.Listen(AnalyticsEvent.OnChallengeSubmitted, () => told++);
        (line.DelaysResponseOnce, NetworkService.NetworkTimeoutSeconds) = ("entry/submit", 600);
        TapTarget("FinishButtonSelectionPanel");
        Until(static () => Engine.Get<DesignManager>()!.IsSubmitting);
        LeaveGarden();
        Frames(60);
        Assert.Equal((0, null, true), (ChallengeUtils.EnteredCount, Asked, NUFManager.IsFreeItemsEnabled));

        line.LetGo();
        Until(() => told == 1 && !NUFManager.IsFreeItemsEnabled);
        Assert.True(NUFManager.FinishedNUFOnRails);
    }

    /// Deletes the tutorial's flags on the device and on the server, and restarts the game.
    static void LoseFlags()
    {
        NUFManager.DeleteNUFKeys();
        StartAgain();
    }

    [Fact]
    public void Whose_lessons_are_forgotten_after_every_step_goes_on_with_the_first_gardens_and_gets_nothing_twice()
    {
        Play();
        var earned = Purse;
        Close();
        Folders.Data += "b";
        Begin();
        Play(LoseFlags);
        Assert.Equal((3, earned), (Tutorial.ChallengeProgression!.GetUnlockedTierIndex(), Purse));
    }

    [Theory]
    [InlineData("""{"flowsToLoad": ["nuf/default/gone.json"], "nufChallengeUnlockProgressionFile": "nuf/default/gone.json"}""")]
    // This file is a lesson, not a list of challenges.
    [InlineData("""{"nufChallengeUnlockProgressionFile": "nuf/default/wishes.json"}""")]
    [InlineData("""["nuf/default/wishes.json"]""")]
    [InlineData("""{"flowsToLoad": [null], "nufChallengeUnlockProgressionFile": null}""")]
    public void Lessons_whose_files_are_missing_or_named_wrongly_leave_the_others_alone(string files)
    {
        Close();
        Bootstrap.Begin();
        Until(static () => ConfigService.IsLoaded);
        ConfigService.Config["nuf_flow_configuration_files"] = files;
        Arrive();
        Until(static () => Asked is not null);
        answers[Asked!.Value]();
        Until(static () => Asked == ("NUFFirstGarden", "the way in"));
        Assert.False(NUFManager.NUFComplete);
    }

    [Fact]
    public void The_first_gardens_are_free_also_when_a_setting_has_lost_their_numbers()
    {
        Close();
        Bootstrap.Begin();
        Until(static () => ConfigService.IsLoaded);
        ConfigService.Config["nuf_challenges_ids"] = "{}";
        Arrive();
        Until(static () => Tutorial.IsLoaded);
        Assert.Equal((true, false), (NUFManager.HasFreeItems(1032), NUFManager.HasFreeItems(1035)));
    }

    [Fact]
    public void Whoever_fills_a_garden_against_its_wish_hears_of_it()
    {
        PlayUntil(("NUFWishes", "the rest"));
        var manager = Engine.Get<DesignManager>()!;
        var wishes = RuleUtils.GetRules(Design.ChallengeData);
        // The slot that is selected comes first.
        foreach (var place in Design.SceneData.GetAllRequiredSpawnersIds().Select(static slot => Design.SceneData.Spawners[slot])
            .OrderBy(place => place != Design.SelectedSpawner).ToList())
        {
            manager.SelectSpawner(place, doubleTap: false, logUndo: true);
            manager.SelectItem(
                place, manager.GetFittingItems(place).First(item => item.CanPurchase() && !wishes.Exists(wish => RuleUtils.Evaluate(wish, item))),
                logUndo: true);
        }
        Until(static () => Canvas.TopScreen!.AllBelow<TooltipPopup>().Concat(Scene.All<TooltipPopup>())
            .Any(static tip => tip.Object.IsActive && tip.Object.AllBelow<Label>().Any(static label =>
                label.Object.IsActive && label.Text == StringConstants.NUF.IgnoredRequirementsTooltip_Single)));
    }

    [Fact]
    public void Whoever_finds_the_neighbours_gardens_alone_hears_how_voting_works_although_another_lesson_leads()
    {
        Until(static () => Asked is not null);
        answers[Asked!.Value]();
        Until(static () => Asked == ("NUFFirstGarden", "the way in"));
        Show<VotePreScreen>();
        Until(static () => Canvas.IsTopPopup<VotingWelcomePopup>());
    }

    [Fact]
    public void Whoever_looks_at_a_new_friend_while_his_first_garden_is_pointed_out_isnt_caught_there()
    {
        Tap("Let’s go");
        Until(static () => TargetUtils.TutorialHighlight!.HasHighlight);
        // Late response: the friend was accepted on another screen.
        Engine.Get<FriendsManager>()!.OpenFriendRequestAcceptedPopup(Neighbour.All[7].Id, isAccepting: true);
        Until(static () => Canvas.IsTopPopup<FriendRequestAcceptedPopup>());
        Tap(Canvas.TopPopup!.AllBelow<FriendFlower>().First(static one => one.Object.IsActive && one.Object.SiblingIndex > 0));
        Until(static () => Canvas.IsTopScreen<ProfileScreen>());
        Assert.Equal((false, false), (TargetUtils.TutorialHighlight!.Blocked, Canvas.DisableHardwareBack));

        TapTarget("footerTab0");
        StepIn();
        Until(static () => Asked == ("NUFFirstGarden", "a place"));
    }

    /// Fails if the tutorial blocks all input for ten seconds.
    static void AssertFree()
    {
        double patience = Loop.Now + 10;
        Until(() => Loop.Now > patience || TargetUtils.TutorialHighlight is not { Blocked: true, HasHighlight: false });
        Assert.True(Loop.Now <= patience, $"caught by {Tutorial.FindFlow("NUFFirstGarden")?.ActiveStep?.Name}");
    }

    [Fact]
    public void Whoever_skips_what_can_be_skipped_is_never_caught()
    {
        HashSet<(string, string)?> left = [];
        for (int moves = 0; ChallengeUtils.EnteredCount < 3; moves++)
        {
            Assert.True(moves < 100, $"{Asked} on {CanvasManager.Top?.Name}");
            AssertFree();
            // Leaves each step once with the back button, and then passes it.
            if (Asked is { } asked && left.Add(asked))
            {
                InputManager.OnBackPressed();
                Frames(60);
            }
            else GoOn();
        }
        AssertFree();
        Assert.True(left.Count > 5, string.Join(", ", left));
        Assert.False(Canvas.DisableHardwareBack);
    }
}
