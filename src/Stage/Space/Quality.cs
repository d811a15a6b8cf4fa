using Raylib_cs;

namespace Stage;

/// Graphics settings: six quality levels, the resolution in which gardens are drawn, and vertical sync.
public static class Quality
{
    public const int Highest = 5;

    static readonly (string Name, int ShadowResolution, int ShadowSamples)[] levels =
        [("Fastest", 0, 0), ("Fast", 1024, 1), ("Simple", 1024, 4), ("Good", 2048, 8), ("Beautiful", 2048, 12), ("Fantastic", 2048, 20)];

    static int level = Highest;
    static float scale = 1;
    static int verticalSync = 1;

    public static int Level { get => level; set => level = Math.Clamp(value, 0, Highest); }
    public static string LevelName => levels[level].Name;

    /// From 0.25 to 1, for width and height alike.
    public static float RenderScale { get => scale; set => scale = Math.Clamp(value, 0.25f, 1); }

    /// Vertical sync: 0 is off, and 1 and 2 are both on. Loop.TargetFrameRate sets the frame rate.
    public static int VerticalSync
    {
        get => verticalSync;
        set
        {
            verticalSync = Math.Clamp(value, 0, 2);
            if (!Raylib.IsWindowReady()) return;
            if (verticalSync > 0) Raylib.SetWindowState(ConfigFlags.VSyncHint);
            else Raylib.ClearWindowState(ConfigFlags.VSyncHint);
        }
    }

    /// Developers' tools may ask for more than the highest level has, which isn't limited.
    internal static int ShadowResolution(Sun sun) =>
        sun.ShadowResolution > levels[Highest].ShadowResolution ? sun.ShadowResolution : Math.Min(sun.ShadowResolution, levels[level].ShadowResolution);
    internal static int ShadowSamples(Sun sun) => Math.Min(sun.ShadowSamples, levels[level].ShadowSamples);
}
