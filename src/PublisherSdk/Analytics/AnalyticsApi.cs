using Aldervane.Analytics.Services;

namespace Aldervane.Analytics.Api.Internal;

public sealed class AnalyticsApi(BatchBuilderService batchBuilder, DeviceTokenProvider deviceTokenProvider)
{
    /// Sends what has happened so far. The action runs once the collector has it all, and never when he can't be reached.
    public void Flush(Action? onFinishSuccessfully = null) => batchBuilder.Flush(onFinishSuccessfully);

    /// Null until the collector has given one out.
    public string? GetDeviceToken() => deviceTokenProvider.DeviceToken;
}
