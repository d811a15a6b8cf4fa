using Raylib_cs;

namespace Stage;

/// Six levels of how much the graphics card has to do, and the share of the window's pixels that gardens are drawn with.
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

    /// How many refreshes of the screen a frame waits for. 0 doesn't wait; more than one is as good as one, and Loop.TargetFrameRate does the rest.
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

    /// Only developers ask for more than the highest level has.
    internal static int ShadowResolution(Sun sun) =>
        sun.ShadowResolution > levels[Highest].ShadowResolution ? sun.ShadowResolution : Math.Min(sun.ShadowResolution, levels[level].ShadowResolution);
    internal static int ShadowSamples(Sun sun) => Math.Min(sun.ShadowSamples, levels[level].ShadowSamples);
}
