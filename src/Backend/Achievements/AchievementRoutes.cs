using System.Globalization;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Inbox;
using Stage;
using Verrow.Common;
using Verrow.Common.Achievements;
using Verrow.Common.Constants;
using Verrow.Common.Infrastructure;
using static Verrow.Common.Achievements.AchievementEnums;
using Achievement = Hollyrest.Backend.Content.Achievement;

namespace Hollyrest.Backend.Achievements;

/// Routes for a player's progress in achievements, and for claiming the reward of each step.
static class AchievementRoutes
{
    public static void MapAchievements(this IEndpointRouteBuilder server)
    {
        AchievementTracker.Prepare(server.Data);

        server.Get("achievements/progress",
            static call => Response.Success(new AchievementsProgressResponse { ProgressStatus = new AchievementTracker(call).ProgressOf(Achievement.All) }));
        server.Post<AchievementRewardsRequest>("achievements/claim",
            static (call, request) => With(request.AchievementId, achievement => Claim(call, achievement)));
        if (Product.IsDebugBuild) server.MapAchievementTools();
    }

    static Response With(string? id, Func<Achievement, Response> answer) =>
        int.TryParse(id, CultureInfo.InvariantCulture, out int number) && Achievement.All.FirstOrDefault(one => one.Id == number) is { } achievement
            ? answer(achievement)
            : VerrowErrors.Achievements.AchievementNotFound;

    static Response<AchievementRewardsResponse> Claim(Call call, Achievement achievement)
    {
        var tracker = new AchievementTracker(call);
        var progress = tracker.ProgressOf(achievement);
        // After an earlier claim, every step that was reached is paid already; without one, no step was reached.
        if (!progress.IsClaimable)
            return progress.PreviousTargetAmount is null ? VerrowErrors.Achievements.MetricAmountNotEnough : VerrowErrors.Achievements.RewardsAlreadyClaimed;

        var paid = Holdings.Of(call).Change(
            new(VerrowLedgerEntryType.AchievementClaim, VerrowReferenceType.AchievementsScreen, progress.AchievementId), RewardsOf(call, achievement));
        if (paid is not { Data: { } given }) return paid.Error!;
        tracker.MarkClaimed(achievement, progress.CurrentTargetAmountDouble);
        if (Title.In(achievement.Reward) is { } title)
            Mailbox.Of(call).Put(
                new(MessageTypes.InboxMessage, $"title {title.Id}", call.Now, []) { Template = Letter.TitleEarned.Id, Details = $"{title.Id}" });
        return new AchievementRewardsResponse
        {
            AchievementId = progress.AchievementId,
            Rewards = given.ToGrantedLineItemAdjustmentModels(),
            InventoryStatus = given.ToInventoryResponse(),
            ProgressStatus = tracker.ProgressOf(achievement),
        };
    }

    /// Rewards that the game also announces elsewhere come from the settings that it reads there.
    static IEnumerable<LineItemAdjustmentDto> RewardsOf(Call call, Achievement achievement) => achievement.Type switch
    {
        AchievementTypes.NotificationOptIn when ConfigurationRoutes.Find(call, "notif_opt_in_diamond_reward_amount", 0) is > 0 and var amount =>
            [Goods.Diamonds(amount)],
        AchievementTypes.ExternalSignIn => ConfigurationRoutes.ReadRewards(call.Data, "connect_reward"),
        AchievementTypes.ContactsIntegration => ConfigurationRoutes.ReadRewards(call.Data, "sync_contacts_reward"),
        _ => [achievement.RewardAt(call.Now)],
    };

    // ---- for developers ----

    static void MapAchievementTools(this IEndpointRouteBuilder server)
    {
        const string Route = "achievements/debug/{id}";
        server.Post($"{Route}/progress/{{amount:int}}", static call => With(call.Segment("id"), achievement =>
        {
            new AchievementTracker(call).Add(achievement, int.Parse(call.Segment("amount"), CultureInfo.InvariantCulture));
            return Response.Success();
        }));
        server.Post($"{Route}/claim", static call => With(call.Segment("id"), achievement => Claim(call, achievement)));
        server.Post($"{Route}/reset", static call => With(call.Segment("id"), achievement =>
        {
            var tracker = new AchievementTracker(call);
            tracker.MarkClaimed(achievement, 0);
            tracker.Add(achievement, -tracker.ProgressOf(achievement).CurrentMetricAmountDouble);
            return Response.Success();
        }));
    }
}
