using Hollyrest;
using Stage;

/// A garden with the real content, from the first icon to the reward.
public sealed class DesignScreenTests : PlayingTest
{
    static DesignManager Manager => Engine.Get<DesignManager>()!;
    static DesignData Design => Manager.DesignData!;
    static DesignScreen Screen => Canvas.TopScreen!.Get<DesignScreen>()!;

    static ChallengeData Enter()
    {
        var challenge = ChallengeUtils.GetLive().First(static one => one.Rules.Count > 0 && one.LevelLock <= GlobalData.Level);
        Complete(Engine.Get<ChallengeManager>()!.TryEnterChallenge(challenge));
        Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false });
        return challenge;
    }

    static void Put(Spawner slot, Predicate<ItemData> fits)
    {
        Manager.SelectSpawner(slot, doubleTap: false, logUndo: true);
        Manager.SelectItem(slot, Manager.GetFitting(slot).Where(item => (item.IsOwned() || item.ShowInShop() && !item.IsProgressionLocked()) && fits(item)).MinBy(static item => item.Costs.Sum(static cost => cost.c)), logUndo: true);
    }

    static void FillWhatIsAskedFor()
    {
        foreach (var rule in RuleUtils.GetRules(Design.ChallengeData))
            while (!RuleUtils.Evaluate(rule, Design.EntryData, out _, checkPreviews: true)) Put(RuleUtils.GetSpawnerForRule(rule, Design)!, item => RuleUtils.Evaluate(rule, item));
        foreach (int slot in Design.SceneData.GetAllRequiredSpawnersIds().Where(static slot => Design.EntryData.Items[slot] == 0)) Put(Design.SceneData.Spawners[slot], static _ => true);
        Screen.DeselectSelectedSpawner();
    }

    [Fact]
    public void What_is_tried_on_is_paid_before_a_garden_is_handed_in_once_and_then_it_pays()
    {
        var challenge = Enter();
        Assert.False(Screen.AllRequirementsMet);
        // The sky takes a press as well, and nothing comes of it.
        Screen.Object.Below<DesignView>()!.OnViewportPressed(new(0.5f, 0.99f));
        Assert.Null(Design.SelectedSpawner);
        FillWhatIsAskedFor();
        Assert.True(Screen.AllRequirementsMet);
        Screen.OnFinishPressed();
        Until(static () => Canvas.TopPopup?.Get<SubmissionPopup>() is { IsAnimating: false });
        while (Design.EntryData.Previews.Count is > 0 and var unpaid)
        {
            // The next offer comes in first: nobody buys two things with a quick finger.
            Until(static () => Canvas.TopPopup!.Below<UnpurchasedItemSlideout>()!.CanBePressed);
            Tap("cost");
            Until(() => Design.EntryData.Previews.Count < unpaid);
        }
        long experience = DesignScreen.Experience;
        Tap("Submit");
        Until(static () => Canvas.PopupCount == 0);
        Frames(60);
        Assert.True(ChallengeUtils.IsSubmitted(challenge.Id));
        Assert.True(DesignScreen.Experience > experience);
        Tap("Claim");
        Until(static () => Canvas.IsTopScreen(Screens.LandingScreen));
    }

    [Fact]
    public void Every_icon_over_every_garden_can_be_pressed()
    {
        foreach (var challenge in GlobalData.GameData!.Challenges.GetAll().DistinctBy(static one => one.Scene))
        {
            Complete(Manager.LoadScene(challenge.Scene, new(challenge)));
            Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false });
            Frames(200);
            foreach (var icon in Screen.Object.Below<DesignView>()!.Icons.Where(static icon => icon.IsVisible).ToList())
            {
                Finger.Tap(icon);
                Assert.True(icon.IsSelected, $"{challenge.Scene}: {icon.Name} can't be pressed");
                Screen.DeselectSelectedSpawner();
                Frames(30);
            }
            Canvas.ClearScreenStack();
            Canvas.Transition(Screens.LandingScreen);
            Until(static () => Canvas.TopScreen?.Get<Panel>() is { IsAnimating: false });
        }
    }
}
