using Hollyrest;
using Stage;
using Tollmere.Transactions;
using Verrow.Common.LoginRewards;
using Verrow.Common.SeasonPass;

sealed class SeasonPassSamples : Samples
{
    public SeasonPassSamples()
    {
        Add("SeasonPassGroup", static () => Pass("Autumn Pass", SeasonPassType.SeasonPass, 12),
            ("new player", static () => Pass("Welcome Pass", SeasonPassType.NewUserSeasonPass, 2)),
            ("long", static () => Pass("Der große Herbstgartenpass am Hafen", SeasonPassType.SeasonPass, 1)));
        Add("SeasonPassPopup", static () => Pass("Violet Walk", SeasonPassType.SeasonPass, 9, progress: 25, claimed: 5),
            ("paid", static () => Pass("Violet Walk", SeasonPassType.SeasonPass, 9, progress: 25, claimed: 3, isPaid: true)),
            ("begun", static () => Pass("Willkommen", SeasonPassType.NewUserSeasonPass, 7, progress: 1)),
            ("complete", static () => Pass("Violet Walk", SeasonPassType.SeasonPass, 9, progress: 60, claimed: 12)));
        Add("SeasonPassInfoPopupV2", static () => Pass("Violet Walk", SeasonPassType.SeasonPass, 9));
        Add("SeasonPassInfoPopup", static () => Pass("Violet Walk", SeasonPassType.SeasonPass, 9));
        Add("SeasonPassUnlockAnimation", static () => Pass("Violet Walk", SeasonPassType.SeasonPass, 9));
        Add("SeasonPassRequiredLayout", 46);
        Add("SeasonPassTutorialPopup", static () => Pass("Violet Walk", SeasonPassType.SeasonPass, 9));
        Add("SeasonPassSelectionLayout", static () => Pass("Violet Walk", SeasonPassType.SeasonPass, 9, progress: 25, claimed: 5),
            ("new", static () => Pass("Willkommen", SeasonPassType.NewUserSeasonPass, 7)));
        Add("SeasonPassCompletedLayout", static () => Pass("Violet Walk", SeasonPassType.SeasonPass, 9, progress: 60, claimed: 12));
        Add("SeasonPassPrize", new LineItem(1, 1, 1500));
    }

    static readonly LineItem[] prizes = [new(1, 2, 1500), new(1, 1, 250), new(1, 13, 1), new(1, 7, 3)];

    public static SeasonPassData Pass(string name, SeasonPassType type, int days, int progress = 0, int claimed = 0, bool isPaid = false)
    {
        var end = Loop.UtcNow.AddDays(days).AddMinutes(190.5);
        RewardTrackProgressDto open = new() { Progress = progress, NextReward = claimed };
        RewardTrackProgressDto paid = new() { Progress = progress, NextReward = isPaid ? claimed : 0 };
        var pass = new SeasonPassData(new SeasonPassCMSData { Id = 1, Name = name, End = Tollmere.Time.ToLong(end) },
            new() { PassType = type, EndDate = end, IsPaid = isPaid, Progress = [open, paid] });
        for (int track = 0; track < pass.Count; track++)
            pass[track].Set(new RewardTrackCMSData
            {
                Required = [.. Enumerable.Range(0, 12).Select(step => track == 0 ? Math.Max(1, step * 4) : step * 4 + 2)],
                Rewards = [.. Enumerable.Range(0, 12).Select(step => (List<LineItem>)[prizes[(step + track) % 4]])],
            });
        // The popup saves the progress that it has shown. With the current value it starts without an animation.
        LocalStorage.SaveFlag("SeasonPasses", $"{pass.Id}", progress);
        return pass;
    }
}
