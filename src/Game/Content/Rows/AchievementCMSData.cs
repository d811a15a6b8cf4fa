using Microsoft.Data.Sqlite;
using Tollmere.Transactions;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest;

public sealed class AchievementCMSData : CMSData
{
    public string SubText { get; internal set; } = "";
    public int SortingOrder { get; private set; }
    public string PlayerDescription { get; internal set; } = "";
    public AchievementTypes Type { get; internal set; }

    /// Amount to reach for each level of the achievement.
    public List<double> Target { get; private set; } = [];
    public bool IsOneAndDone { get; private set; }
    public List<LineItem> Rewards { get; internal set; } = [];
    public List<LineItem> PromotionRewards { get; internal set; } = [];
    public List<string> Repeats { get; private set; } = [];
    public int RepeatsDuration { get; private set; }
    public long PromoStartDate { get; internal set; }
    public long PromoEndDate { get; internal set; }

    /// The title among the rewards, or 0.
    public int RewardTitle { get; private set; }

    protected override void Read(SqliteDataReader row)
    {
        SubText = row.GetText("subText");
        SortingOrder = row.GetInt("sortingOrder");
        PlayerDescription = row.GetText("playerDescription").Replace("\\n", "\n");
        Type = ParseType(row.GetInt("achievementType"));
        Target = JSONUtils.ToSmallDoubleListFromStringArray(row.GetText("target"));
        IsOneAndDone = row.GetInt("interval") != 0;
        Rewards = JSONUtils.ToSmallObjectList<LineItem>(row.GetText("rewards"));
        PromotionRewards = JSONUtils.ToSmallObjectList<LineItem>(row.GetText("promoRewards"));
        Repeats = JSONUtils.ToSmallObjectList<string>(row.GetText("repeats"));
        RepeatsDuration = row.GetInt("repeatsDuration");
        (PromoStartDate, PromoEndDate) = (row.GetLong("promoStartDate"), row.GetLong("promoEndDate"));
        RewardTitle = Rewards.Find(LineItemUtils.IsTitle).id;
    }

    public static AchievementTypes ParseType(int type) => Enum.IsDefined((AchievementTypes)type) ? (AchievementTypes)type : AchievementTypes.Unknown;
}
