using Hollyrest;
using Tollmere.Econ;
using Verrow.Common.Achievements;
using static Verrow.Common.Achievements.AchievementEnums;

sealed class AchievementSamples : Samples
{
    public AchievementSamples()
    {
        var near = Achieve("Design <target> gardens", 47, 50);
        var reached = Achieve("Erreiche bei einer Herausforderung mindestens <target> Sterne",
            4.62, 4.5, AchievementTypes.StarScoreReached, "Dein Preis wartet bei den Erfolgen.");
        Add("ProgressToasterGroup", near, ("reached", reached));
        Add("AchievementItemGroup", near, ("reached", reached));
        var ready = Achieve("Finish <target> gardens", 60, 10, more: "And call yourself a Green Thumb");
        foreach (string template in (string[])["AchievementReady", "AchievementInvite"])
            Add(template, ready, ("long", reached), ("promoted", Promote(Achieve("Vote in <target> rounds", 20, 20))));
        AchievementProgressDto finished = new() { CurrentMetricAmountDouble = 50, CurrentTargetAmountDouble = 50, IsFinished = true };
        var whileItLasts = Promote(Achieve("Vote in <target> rounds", 50, 50, more: "Everybody looks forward to it"));
        Add("AchievementItemLayout", near,
            ("long", Achieve("Sammle in <target> verschiedenen Gärten mindestens viereinhalb Sterne von der Nachbarschaft", 3, 100,
                more: "Und nenne dich fortan Hofgärtnerin der Königin von Hollyrest")),
            ("finished", new AchievementItemData(near.CmsData, finished)), ("timed", whileItLasts with { ProgressDto = finished }));
        Add("ProgressToaster", near, ("reached", reached));
    }

    static AchievementItemData Promote(AchievementItemData achievement)
    {
        var row = achievement.CmsData;
        (row.Rewards, row.PromotionRewards) = ([new(Table.Currency, Currency.Coins, 500)], [new(Table.Currency, Currency.Coins, 1000)]);
        (row.PromoStartDate, row.PromoEndDate) = (Tollmere.Time.Now - 100, Tollmere.Time.Now + 100_000);
        return achievement;
    }

    static AchievementItemData Achieve(string title, double amount, double target, AchievementTypes type = default, string more = "") =>
        new(new AchievementCMSData { PlayerDescription = title, Type = type, SubText = more },
            new AchievementProgressDto { CurrentMetricAmountDouble = amount, CurrentTargetAmountDouble = target });
}
