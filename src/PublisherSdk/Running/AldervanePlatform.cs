using Aldervane.Core;

namespace Aldervane;

/// The scene component that drives the packages: it forwards frames and application events (focus, pause, quit, low memory) to them.
public sealed class AldervanePlatform : Component
{
    /// Android's trim-memory level for critically low memory.
    const int CriticalMemoryLevel = 15;

    static AldervanePlatform? instance;

    public static AldervanePlatform Instance => instance.OrNull() ?? CorrowinSdk.InitializeSingletonComponent<AldervanePlatform>();

    public override void OnCreate()
    {
        if (instance.Exists())
        {
            string place = $"scene: {Object.Path.Split('/')[0]} object: {Name}";
            XKWLogger.LogError($"Another AldervanePlatform instance was created from {place}. Check this to avoid issues.");
            Object.Destroy();
            return;
        }
        instance = this;
        CorrowinSdk.SingletonComponentCheck(this);
        Loop.FocusChanged += OnFocusChanged;
        Loop.PauseChanged += OnPauseChanged;
        Loop.Quitting += OnQuit;
        Loop.LowMemory += OnLowMemory;
    }

    public override void OnDestroy()
    {
        Loop.FocusChanged -= OnFocusChanged;
        Loop.PauseChanged -= OnPauseChanged;
        Loop.Quitting -= OnQuit;
        Loop.LowMemory -= OnLowMemory;
    }

    public override void OnStart() => Tell(static behaviour => behaviour.OnStart());
    public override void OnUpdate() => Tell(static behaviour => behaviour.OnFrame());
    internal void OnQuit() => Tell(static behaviour => behaviour.OnQuit());
    static void OnLowMemory() => CorePackage.CoreApi?.NotifyOnMemoryWarning(CriticalMemoryLevel);
    void OnFocusChanged(bool hasFocus) => Tell(behaviour => behaviour.OnFocusChanged(hasFocus));
    void OnPauseChanged(bool paused) => Tell(behaviour => behaviour.OnPauseChanged(paused));

    /// Calls every behaviour. An exception in one of them is logged and doesn't affect the others.
    static void Tell(Action<IServiceBehaviour> call)
    {
        foreach (var behaviour in ServiceBehaviourRegister.GetAll())
            try { call(behaviour); }
            catch (Exception exception) { Output.Exception(exception, $"{behaviour.GetType().Name}: {exception.Message}"); }
    }
}
