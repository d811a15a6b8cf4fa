using Aldervane.Analytics.Services;

namespace Aldervane.Analytics.Api.Internal;

public sealed class AnalyticsApi(BatchBuilderService batchBuilder, DeviceTokenProvider deviceTokenProvider)
{
    /// Sends all pending events. The callback runs once the collector has received them all, and never if it can't be reached.
    public void Flush(Action? onFinishSuccessfully = null) => batchBuilder.Flush(onFinishSuccessfully);

    /// Null until the collector has given one out.
    public string? GetDeviceToken() => deviceTokenProvider.DeviceToken;
}
