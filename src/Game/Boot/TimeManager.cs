using System.Globalization;
using Kinloft.Client.Config;
using Kinloft.Client.Services;

namespace Hollyrest;

/// Keeps the game's clock in step with the server's, whatever the device's own says.
public class TimeManager : Component, ILoadable
{
    const string OffsetKey = SaveKeys.Debug.TimeOffset;

    static readonly (string Unit, long Seconds)[] timeAmounts = [("Minutes", Time.Minute), ("Hours", Time.Hour), ("Days", Time.Day)];
    static readonly int[] increments = [1, 5, 10, 15];

    readonly ServerClock serverClock = new();

    bool isRequestPending;

    /// Loads the time offset that developers have set, before the game starts.
    public Task? Loadable { get; private set; }

    public DateTime ServerClockNow => serverClock.Now;

    public override void OnCreate()
    {
        this.Listen(EngineEvent.OnGameLoaded, SetServerOffset);
        Loop.PauseChanged += OnPause;
        SetServerOffset();
        if (BuildSettings.IsDebugBuild) AddTools();
    }

    public override void OnDestroy() => Loop.PauseChanged -= OnPause;

    public override void OnUpdate() => Tollmere.Log.SetTime((float)Loop.Now);

    void OnPause(bool _) => SetServerOffset();

    public void SetServerOffset()
    {
        if (KinloftServices.IsInitialized)
        {
            long before = Time.ServerOffset;
            Time.ServerOffset = (long)(ServerClockNow - Loop.UtcNow).TotalSeconds;
            if (Math.Abs(Time.ServerOffset - before) > Time.Minute) RequestServerTime();
        }
        Time.SetDirty();
    }

    /// Asks the server for its time after a jump: either the device's clock was changed, or the machine has slept, during which the estimated server time stood
    /// still. Every response contains the time.
    void RequestServerTime()
    {
        if (isRequestPending) return;
        isRequestPending = true;
        ConfigService.UpdateConfig(() =>
        {
            SetServerOffset();
            isRequestPending = false;
        });
    }

    // ---- time offsets for developers; the console's "later" also moves the server's clock ----

    void AddTools()
    {
        Time.Offset = LocalStorage.GetConfig(OffsetKey, 0L);
        AddTools("Time", SetOffset, static () => Time.Offset);
        AddTools("Time/Server Offset", UpdateServerOffset, static () => Time.ServerOverrideOffset);
        DebugMenu.AddButton("Time/ResetAll", () =>
        {
            SetOffset(-Time.Offset);
            UpdateServerOffset(-Time.ServerOverrideOffset);
        });
        this.Listen(AnalyticsEvent.OnSessionStart, () => Loadable = SetServerOverrideOffset());
        ShowOffsetClock();
    }

    /// Adds a clock to the screen if a time offset is set.
    static void ShowOffsetClock()
    {
        if (Time.Offset == 0 && Time.ServerOverrideOffset == 0) return;
        if (CanvasManager.Instance?.Layers.Root.Object is not { } root) return;
        if (!root.Children.Any(static child => child.Get<TimeCounter>() is not null)) SceneObject.Flat("Time", root).Add<TimeCounter>();
    }

    static void AddTools(string root, Action<long> update, Func<long> get)
    {
        ShowClock(root);
        DebugMenu.AddButton($"{root}/Reset", () => update(-get()));
        foreach (var (unit, seconds) in timeAmounts)
        {
            ShowClock($"{root}/{unit}");
            foreach (int step in increments) DebugMenu.AddButton($"{root}/{unit}/Add + {step} {unit}", () => update(step * seconds));
            foreach (int step in increments) DebugMenu.AddButton($"{root}/{unit}/Sub - {step} {unit}", () => update(-step * seconds));
        }

        void ShowClock(string folder)
        {
            DebugMenu.AddLabel($"{folder}/Time", static () => Time.DateTimeNow.ToString("MMMM dd h:mmtt", CultureInfo.InvariantCulture));
            DebugMenu.AddLabel($"{folder}/Offset", () => Time.FormatOffet(get()));
        }
    }

    /// The players' own server has no routes for it.
    static bool CanChangeServerTime => EnvironmentSettings.Environment != EnvironmentSettings.Environments.Prod;

    /// Fetches the offset from the server, which keeps it across restarts of the game.
    static async Task SetServerOverrideOffset()
    {
        if (!CanChangeServerTime) return;
        Time.ServerOverrideOffset = await DebugServices.GetServerTimeOffset() / TimeSpan.TicksPerSecond;
        Time.SetDirty();
        ShowOffsetClock();
    }

    async void UpdateServerOffset(long seconds)
    {
        if (!CanChangeServerTime) return;
        await DebugServices.SetServerTimeOverride(ServerClockNow.AddSeconds(Time.ServerOverrideOffset + seconds));
        await SetServerOverrideOffset();
    }

    static void SetOffset(long seconds)
    {
        LocalStorage.SaveConfig(OffsetKey, Time.Offset += seconds);
        Time.SetDirty();
        ShowOffsetClock();
    }
}
