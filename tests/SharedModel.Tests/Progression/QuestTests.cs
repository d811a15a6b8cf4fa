using Kinloft.Common.Objectives;
using Kinloft.Common.Prerequisites;
using Kinloft.Common.Quests;

namespace SharedModel.Tests.Progression;

public class QuestTests
{
    static readonly DateTime enabled = new(2024, 3, 1, 0, 0, 0, DateTimeKind.Utc);

    [Theory]
    [InlineData(true, 7, 15, 14)]
    [InlineData(true, 7, -2, 0)]
    [InlineData(true, 0, 15, 0)]
    [InlineData(true, null, 15, 0)]
    [InlineData(false, 7, 15, null)]
    public void A_quest_comes_again_with_each_period(bool repeatable, int? period, int day, int? expected)
    {
        var quest = new QuestDto { Repeatable = repeatable, EnableDate = enabled, RecurrencePeriod = period is { } days ? TimeSpan.FromDays(days) : null };
        Assert.Equal(expected is { } start ? enabled.AddDays(start) : null, quest.GetRecurrenceDate(enabled.AddDays(day).AddHours(10)));
        Assert.Null(new QuestDto { Repeatable = repeatable }.GetRecurrenceDate(enabled));
    }

    [Fact]
    public void Keys_tell_period_and_milestone()
    {
        var suffix = QuestDto.GetRecurrenceSuffix(new(2024, 3, 15, 9, 5, 0));
        Assert.Equal("20240315090500", suffix);
        Assert.Equal(("daily", suffix), QuestDto.GetKeyAndSuffix(QuestDto.MakeKeyWithSuffix("daily", suffix)));
        Assert.Equal(("daily", "m.2", suffix), QuestDto.GetKeyAndMilestoneAndSuffix(QuestDto.MakeMilestoneKeyWithSuffix("daily", "m.2", suffix)));

        Assert.Null(QuestDto.GetKeyAndSuffix("daily"));
        Assert.Equal(("daily", ""), QuestDto.GetKeyAndSuffix("daily@"));
        Assert.Equal(("q", "m", null), QuestDto.GetKeyAndMilestoneAndSuffix("q@m@"));
        Assert.Null(QuestDto.GetKeyAndMilestoneAndSuffix("q@m"));
        Assert.Null(QuestDto.GetKeyAndMilestoneAndSuffix("q"));
    }

    [Theory]
    [InlineData("m.2", "m", 2)]
    [InlineData("spring.1.2", "spring.1", 2)]
    [InlineData("m", "m", -1)]
    [InlineData(".2", ".2", -1)]
    [InlineData("m.x", "m.x", -1)]
    [InlineData("", null, -1)]
    [InlineData(null, null, -1)]
    public void The_number_after_the_last_dot_is_the_milestones_own(string? key, string? milestone, int number) =>
        Assert.Equal((milestone, number), QuestMilestone.GetMilestoneKeyAndIteratorFromIteratorKey(key));

    [Fact]
    public void A_milestone_may_stand_for_many()
    {
        Assert.Equal([("m.0", 3), ("m.1", 4), ("m.2", 5)],
            QuestMilestone.GetMilestoneIteratorKeyAndRequiredValue(new() { Id = "m", RequiredValue = 3, RequiredValueMax = 5 }));
        Assert.Equal([("m", 3)], QuestMilestone.GetMilestoneIteratorKeyAndRequiredValue(new() { Id = "m", RequiredValue = 3, RequiredValueMax = 3 }));
        Assert.Equal(2, QuestMilestone.GetMilestoneIteratorKeyAndRequiredValue(new() { RequiredValue = int.MaxValue - 1, RequiredValueMax = int.MaxValue })
            .Count);
    }

    [Fact]
    public void What_counts_only_from_now_on_has_to_be_activated()
    {
        var quest = new QuestDto { Objectives = [new CommodityObjective()], Triggers = [new PlayerLevelPrerequisite()] };
        Assert.False(quest.RequiresActivation);
        Assert.False(new QuestDto().RequiresActivation);

        quest.Triggers.Add(new CommodityOwnedPrerequisite());
        Assert.True(quest.RequiresActivation);
        Assert.True(new QuestDto { Objectives = [new ActiveCommodityObjective()] }.RequiresActivation);

        quest.IsAssignable = true;
        Assert.False(quest.RequiresActivation);
    }
}
