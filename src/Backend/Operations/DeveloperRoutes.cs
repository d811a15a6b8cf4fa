using System.Globalization;
using Hollyrest.Backend.Realtime;
using Stage;

namespace Hollyrest.Backend.Operations;

/// What the game's developer menu asks of the server.
static class DeveloperRoutes
{
    public static void MapDeveloperMenu(this IEndpointRouteBuilder server, Clock clock, Pushes pushes)
    {
        server.Post("debug-menu/set-time", call => SetTime(call, clock));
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

    static Response SendTestEvent(Call call, Pushes pushes)
    {
        if (!Product.IsDebugBuild) return Errors.General.NoDebugPermission;
        string channel = call.Query("channel") ?? ServerEventUtils.GetUserChannelName(call.PlayerId);
        if (!pushes.MayJoin(call, channel)) return Errors.General.Unauthorized;
        call.WhenCommitted(() => pushes.Send(channel, new ServerTestEvent { Number = call.PlayerId, String = channel, Boolean = true }));
        return Response.Success();
    }
}
