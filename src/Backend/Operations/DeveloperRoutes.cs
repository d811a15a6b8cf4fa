using System.Globalization;
using Hollyrest.Backend.Realtime;
using Stage;

namespace Hollyrest.Backend.Operations;

/// Routes for the game's developer menu.
static class DeveloperRoutes
{
    public static void MapDeveloperMenu(this IEndpointRouteBuilder server)
    {
        var clock = server.Service<Clock>();
        var pushes = server.Service<Pushes>();
        server.Post("debug-menu/set-time", call => SetTime(call, clock));
        server.Post("debug-menu/set-time/v2", call => SetOverride(call, clock));
        server.Get("debug-menu/time-offset", call => GetOverride(clock));
        server.Post("debug-menu/test-server-event", call => SendTestEvent(call, pushes));
    }

    static Response SetTime(Call call, Clock clock)
    {
        if (!Product.IsDebugBuild) return Errors.DebugTime.OnlyAllowedInDev;
        if (!long.TryParse(call.Query("newDateTicks"), CultureInfo.InvariantCulture, out long ticks) || ticks > DateTime.MaxValue.Ticks)
            return Errors.General.ParameterValidationFailed;
        if (ticks < call.Now.Ticks) return Errors.DebugTime.TimeMustAdvance;
        clock.Now = new(ticks, DateTimeKind.Utc);
        return Response.Success();
    }

    /// Moves the clock, unlike SetTime also backwards.
    static Response<TimeOverrideResponse> SetOverride(Call call, Clock clock)
    {
        if (!Product.IsDebugBuild) return Errors.DebugTime.OnlyAllowedInDev;
        if (!long.TryParse(call.Query("newDateTicks"), CultureInfo.InvariantCulture, out long ticks) || ticks < 0 || ticks > DateTime.MaxValue.Ticks)
            return Errors.General.ParameterValidationFailed;
        clock.Override = new DateTime(ticks, DateTimeKind.Utc) - clock.ReportedTime;
        return GetOverride(clock);
    }

    static Response<TimeOverrideResponse> GetOverride(Clock clock) => new TimeOverrideResponse { OffsetTicks = clock.Override.Ticks };

    static Response SendTestEvent(Call call, Pushes pushes)
    {
        if (!Product.IsDebugBuild) return Errors.General.NoDebugPermission;
        string channel = call.Query("channel") ?? ServerEventUtils.GetUserChannelName(call.PlayerId);
        if (!pushes.CanJoin(call, channel)) return Errors.General.Unauthorized;
        call.WhenCommitted(() => pushes.Send(channel, new ServerTestEvent { Number = call.PlayerId, String = channel, Boolean = true }));
        return Response.Success();
    }
}
