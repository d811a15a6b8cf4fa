using Aldervane.Analytics.Api.Models.Events;
using Kinloft.Client.PlayerXp;
using Report = System.Collections.Generic.Dictionary<string, object?>;

namespace Hollyrest;

// Analytics records of the player: app start, installation, accounts and levels.

public static class AppConnectAnalyticsData
{
    public static Report Dict => new() { ["is_warm_start"] = false, ["deeplink_id"] = "", ["app_version"] = "", ["user_id"] = null };
}

public static class InstallAnalyticsData
{
    public static Report InstallDict => new() { ["app_store_referrer"] = "", ["app_version"] = "", ["user_id"] = "", ["user_landing_id"] = "" };
}

public static class ConnectionAnalyticsData
{
    public static Report Dict => new()
    {
        ["connection_type"] = ConnectionType.Facebook.Value, ["first_name"] = "", ["last_name"] = "", ["gender"] = "",
        ["birthday"] = "", ["email"] = "", ["age"] = 0, ["id"] = "", ["action"] = "",
    };
}

public static class LevelUpAnalyticsData
{
    public static Report LevelUpDict(PlayerXpLevelUpEvent gained) => new()
    {
        ["previous_level"] = gained.OldLevel, ["level"] = gained.NewLevel, ["level_reached"] = gained.NewLevel,
    };

    public static Report DesignValueDict => new()
    {
        ["previous_level"] = 0, ["level"] = 0, ["level_reached"] = 0, ["design_value"] = 0, ["previous_design_value"] = 0,
    };
}
