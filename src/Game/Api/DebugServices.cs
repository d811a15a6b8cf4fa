using Kinloft.Common;
using Verrow.Client;

namespace Hollyrest;

/// Debug calls that move the server's clock. Its offset is in ticks.
public static class DebugServices
{
    public static Task<long> SetServerTimeOverride(DateTime newDate) =>
        GetOffsetTicks(KinloftAPI.Post<TimeOverrideResponse>("debug-menu/set-time/v2", null, queryParams: KinloftAPI.Query(("newDateTicks", newDate.Ticks))));

    public static Task<long> GetServerTimeOffset() => GetOffsetTicks(KinloftAPI.Get<TimeOverrideResponse>("debug-menu/time-offset"));

    static async Task<long> GetOffsetTicks(Task<Response<TimeOverrideResponse>> call)
    {
        var answer = await call;
        if (answer.IsSuccess) return answer.Data?.OffsetTicks ?? 0;
        ErrorUtils.HandleError(answer.Error, showDefaultError: true, handleSilentCodes: ErrorUtils.NetworkErrors);
        return 0;
    }
}
