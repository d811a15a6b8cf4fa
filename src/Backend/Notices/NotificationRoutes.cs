using Hollyrest.Backend.Achievements;
using Verrow.Common.Inventory;
using Verrow.Common.Notifications;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest.Backend.Notices;

/// Route for players who allow notifications. The first time completes an achievement.
static class NotificationRoutes
{
    public static void MapNotices(this IEndpointRouteBuilder server)
    {
        server.Data.Run($"CREATE TABLE IF NOT EXISTS Called (Player INTEGER PRIMARY KEY REFERENCES Players, Since TEXT NOT NULL)");
        server.Post<NotificationsRequest>("verrow-notifications/enable", Enable);
    }

    static Response Enable(Call call, NotificationsRequest _)
    {
        if (!AllowsNotifications(call.Data, call.PlayerId))
        {
            call.Data.Run($"INSERT INTO Called (Player, Since) VALUES ({call.PlayerId}, {call.Now})");
            AchievementTracker.Advance(call, AchievementTypes.NotificationOptIn);
        }
        return Response.Success(new VerrowInventoryResponse());
    }

    public static bool AllowsNotifications(Database data, int player) => data.Any($"SELECT 1 FROM Called WHERE Player = {player}");
}
