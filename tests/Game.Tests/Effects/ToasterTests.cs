using Hollyrest;
using Kinloft.Client.Config;
using Stage;
using Verrow.Common.Achievements;
using static Verrow.Common.Achievements.AchievementEnums;

/// Tests the toasts that announce achievements shortly before they are complete.
public sealed class ToasterTests : ContentTest, IAchievements
{
    readonly List<AchievementItemData> known;

    public ToasterTests()
    {
        ConfigService.Config["achievement_progress_toaster"] = "true";
        GlobalData.UserData!.ChallengeEntries = Enumerable.Range(1, 9).ToDictionary(static id => id, static id => $"1_challenges_{id}");
        Write("achievements",
            "subText, sortingOrder, playerDescription, achievementType, target, interval, rewards, promoRewards, repeats, repeatsDuration, "
            + "promoStartDate, promoEndDate",
            "id, playerDescription, achievementType, target",
            "1, 'Design <target> gardens', 0, '[\"10\"]'",
            "2, 'Grow <target> plants', 10, '[\"50\"]'",
            "3, 'Reach <target> stars', 7, '[\"4.5\"]'",
            "4, 'Vote in <target> rounds', 6, '[\"20\"]'");
        Content.Achievements = new("achievements", "achievements");
        known = [With(1, 5, 10), With(2, 5, 50), With(3, 4.3, 4.5), With(4, 17, 20)];
        Controller.Achievements = this;
        EventManager.Invoke(UIEvent.OnAchievementsUpdated);
    }

    static ProgressToasterController Controller => EffectsLayerController.Controller!.ProgressToasterController;

    string[] Shown => [.. canvas.Layers.Object.AllBelow<ProgressToaster>().Select(static one => one.AchievementItemData!.AchievementTitle)];

    AchievementItemData With(int id, double amount, double target) => new(Content.Achievements[id]!, new AchievementProgressDto
    {
        AchievementId = $"{id}", CurrentMetricAmountDouble = amount, CurrentTargetAmountDouble = target,
    });

    void Reach(int id, double amount)
    {
        known[id - 1] = With(id, amount, known[id - 1].TargetAmount);
        EventManager.Invoke(UIEvent.OnAchievementsUpdated);
    }

    [Fact]
    public void Only_what_is_near_is_told_and_only_when_nothing_else_is_open()
    {
        canvas.Message("Something else");
        known[3] = With(4, 19, 20);
        Reach(2, 40);
        Reach(3, 4.4);
        Reach(1, 6);
        Frames(60);
        Assert.Empty(Shown);
        canvas.ClearPopupStack();
        AnimationSheet.Take(canvas.Layers.Canvas, "toasters", () => Frames(3));
        Assert.Equal(["Vote in 20 rounds", "Design 10 gardens"], Shown);
        Assert.Equal(["19/20", StringConstants.Achievements.AchievementsProgress, "Vote in 20 rounds (19/20)"],
            canvas.Layers.Object.Below<ProgressToaster>()!.Object.AllBelow<Label>().Select(static label => label.PlainText));
        Frames(240);
        Assert.Empty(Shown);
        Reach(3, 4.46);
        Frames(60);
        Assert.Equal(["Reach 4.5 stars"], Shown);
    }

    [Fact]
    public void What_was_claimed_before_it_could_be_told_is_no_news()
    {
        canvas.Message("Something else");
        Reach(1, 10);
        Reach(4, 19);
        known[0] = With(1, 10, 50);
        EventManager.Invoke(GameEvent.OnAchievementDataUpdated);
        canvas.ClearPopupStack();
        Frames(60);
        Assert.Equal(["Vote in 20 rounds"], Shown);
    }

    [Fact]
    public void What_is_reached_is_told_again_as_it_goes_on()
    {
        Reach(1, 10);
        Frames(240);
        Reach(1, 11);
        Reach(4, 18);
        Frames(60);
        Assert.Equal(["Design 10 gardens", "Vote in 20 rounds"], Shown);
    }

    [Fact]
    public void They_stay_for_their_time_below_whatever_opens()
    {
        Reach(1, 9);
        Reach(4, 18);
        Frames(60);
        canvas.Message("Something else");
        Frames(30);
        Assert.Equal(2, Shown.Length);
        Assert.False(canvas.Layers.Popups.Object.Holds(canvas.Layers.Object.Below<ProgressToaster>()!.Object));
        Frames(240);
        Assert.Empty(Shown);
    }

    [Fact]
    public void A_tap_sends_it_away_and_a_flick_too()
    {
        Reach(1, 9);
        Frames(90);
        var toaster = canvas.Layers.Object.AllBelow<ProgressToaster>().Single();
        Assert.Equal(0.9f, toaster.Object.Below<RadialProgressBarGeneric>()!.Fill);
        var middle = Finger.Middle(toaster.Object);
        Finger.Drag(middle, middle + new System.Numerics.Vector2(0, 120));
        Frames(40);
        Assert.Empty(Shown);
        Reach(4, 18);
        Frames(60);
        Templates.Source = new TemplateTexts(("AchievementsPopup", "<Panel/>")) { Behind = Templates.Source };
        Finger.Tap(toaster);
        Assert.True(canvas.IsTopPopup<AchievementsPopup>());
        Frames(100);
        Assert.Empty(Shown);
    }

    public List<AchievementItemData> GetAllAchievements() => known;
    public List<AchievementItemData> GetVisibleAchievements() => known;
    public bool HasUserClaimedAny() => true;

    public override void Dispose()
    {
        ConfigService.Config.Remove("achievement_progress_toaster");
        base.Dispose();
    }
}
