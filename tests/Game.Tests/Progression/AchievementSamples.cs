using Hollyrest;
using Verrow.Common.Achievements;
using static Verrow.Common.Achievements.AchievementEnums;

sealed class AchievementSamples : Samples
{
    public AchievementSamples()
    {
        var near = Achieve("Design <target> gardens", 47, 50);
        var reached = Achieve("Erreiche bei einer Herausforderung mindestens <target> Sterne", 4.62, 4.5, AchievementTypes.StarScoreReached, "Dein Preis wartet bei den Erfolgen.");
        Add("ProgressToasterGroup", near, ("reached", reached));
        Add("AchievementItemGroup", near, ("reached", reached));
        Add("AchievementItemLayout", near, ("finished", new AchievementItemData(near.CmsData, new() { CurrentMetricAmountDouble = 50, CurrentTargetAmountDouble = 50, IsFinished = true })));
        Add("ProgressToaster", near, ("reached", reached));
    }

    static AchievementItemData Achieve(string title, double amount, double target, AchievementTypes type = default, string more = "") =>
        new(new AchievementCMSData { PlayerDescription = title, Type = type, SubText = more }, new AchievementProgressDto { CurrentMetricAmountDouble = amount, CurrentTargetAmountDouble = target });
}
