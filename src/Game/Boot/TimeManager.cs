using System.Globalization;
using Kinloft.Client.Services;

namespace Hollyrest;

/// Keeps the game's clock in step with the server's, whatever the device's own says.
public class TimeManager : Component
{
    const string SavedOffset = "time_offset";

    static readonly (string Unit, long Seconds)[] timeAmounts = [("Minutes", Time.Minute), ("Hours", Time.Hour), ("Days", Time.Day)];
    static readonly int[] increments = [1, 5, 10, 15];

    readonly ServerClock serverClock = new();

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

    void SetServerOffset()
    {
        if (KinloftServices.IsInitialized) Time.ServerOffset = (long)(ServerClockNow - Loop.UtcNow).TotalSeconds;
        Time.SetDirty();
    }

    // ---- other days, for developers: the console's "later" takes the server along ----

    void AddTools()
    {
        Time.Offset = LocalStorage.GetConfig(SavedOffset, 0L);
        DebugMenu.AddLabel("Time/Time", static () => Time.DateTimeNow.ToString("MMMM dd h:mmtt", CultureInfo.InvariantCulture));
        DebugMenu.AddLabel("Time/Offset", static () => Time.FormatOffet(Time.Offset));
        DebugMenu.AddButton("Time/Reset", static () => SetOffset(-Time.Offset));
        foreach (var (unit, seconds) in timeAmounts)
            foreach (int step in increments)
            {
                DebugMenu.AddButton($"Time/{unit}/Add + {step} {unit}", () => SetOffset(step * seconds));
                DebugMenu.AddButton($"Time/{unit}/Sub - {step} {unit}", () => SetOffset(-step * seconds));
            }
    }

    static void SetOffset(long seconds)
    {
        LocalStorage.SaveConfig(SavedOffset, Time.Offset += seconds);
        Time.SetDirty();
    }
}
