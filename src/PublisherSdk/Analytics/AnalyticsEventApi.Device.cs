using Aldervane.Analytics.Models;

namespace Aldervane.Analytics.Api.Internal;

// Events that the SDK packages send by themselves.
public sealed partial class AnalyticsEventApi
{
    const string InstallTrackedKey = "Aldervane.Analytics.InstallTracked";

    /// Once in the life of an installation.
    internal void TrackInstall()
    {
        if (playerPrefs.GetInt(InstallTrackedKey) != 0) return;
        Track("sys.install", null,
            ("app_version", Product.Version), ("user_id", userIdProvider.UserId), OptionalParameter("user_landing_id", Product.Argument(TrackingPayload)));
        backgroundWork.ScheduleBackgroundWork(() => playerPrefs.SetInt(InstallTrackedKey, 1));
    }

    internal void TrackStandardProperties(IReadOnlyDictionary<string, object?> properties) =>
        Track(EventType.DeviceProperty, "sys.standard_properties", EventPriority.High, properties);

    internal void TrackDeviceProperties() => Track("sys.device_properties", null,
        ("gpu_name", Machine.GraphicsName), ("cpu_name", Machine.ProcessorName), ("device_unique_id", IDevice.Current.DeviceId),
        ("system_memory", Machine.MemoryInMegabytes), ("gpu_memory", Machine.GraphicsMemoryInMegabytes),
        ("model", Machine.Model), ("device_type", NativeInfo.DeviceType),
        ("processor_count", Environment.ProcessorCount), ("processor_frequency_mhz", Machine.ProcessorMegahertz),
        ("graphics_device_vendor", Machine.GraphicsMaker), ("graphics_device_vendor_id", Machine.GraphicsMakerId),
        ("graphics_device_id", Machine.GraphicsId), ("graphics_device_type", Machine.GraphicsApi),
        ("graphics_shader_level", Machine.ShaderLevel), ("supports_compute_shaders", Machine.HasComputeShaders),
        ("screen_width", Machine.ScreenWidth), ("screen_height", Machine.ScreenHeight), ("screen_dpi", Machine.DotsPerInch),
        ("screen_fullscreen", Window.IsFullScreen), ("screen_fullscreen_mode", Window.IsFullScreen ? "FullScreenWindow" : "Windowed"));

    internal void TrackSDKPackages() => Track("sys.sdk_packages", null,
        ("engine", "stage"), ("engine_version", Product.Version), ("bundle_id", NativeInfo.GetPackageName()),
        ("sdk_packages_versions", AldervaneSdkPackageSetupRepository.GetPackages()));

    internal void TrackAdvertisingTracking(string advertisingId) => Track("sys.advertising_tracking", null,
        ("advertising_id", advertisingId), ("advertising_type", "AAID"), ("platform", NativeInfo.GetPlatform()), ("authorisation_status", "not_assigned"));

    internal void TrackFpsRecorder(double average, double high, double low, int samples, double deviation, double dropRate) => Track("sys.framerate", null,
        ("battery_level", Machine.BatteryLevel),
        ("fps_average", (float)average), ("fps_high", (float)high), ("fps_low", (float)low), ("fps_samples", (float)samples),
        ("fps_stddev", (float)deviation), ("scene", "stage"), ("context", "Startup"), ("fps_droprate", (float)dropRate));

    internal void TrackHeartbeat() => Track("sys.heartbeat", null);

    /// Backfills a heartbeat for a short pause, which counts as time in the game.
    internal void TrackHeartbeat(DateTime time) =>
        Track("sys.heartbeat", null, ("heartbeat_context", "backfill_generic"), (TimeOverride, time.ToFileTimeUtc()));

    internal void TrackStartupTimingEvent(string phaseCompleted, double time, bool firstOpen) => Track("sys.startup_timing", null,
        ("phase_completed", phaseCompleted), ("phase_time", (float)time), ("total_time", (float)time), ("first_open", firstOpen));

    internal void TrackInstallTime(double duration) => Track("sys.install_time", null, ("duration", (float)duration));

    internal void TrackStartupComplete() => Track("startup_complete", null, ("frame_count", Loop.Frame), ("time_since_startup", (float)Loop.RealTime));
}
