using System.Collections;
using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Stage;

namespace Hollyrest;

/// Warms up the game while the player looks at the first screen: compiles its code and loads its templates.
/// Otherwise, the first choice in a garden or the first purchase would stall.
static class StartupWarmUp
{
    /// Time budget per frame, including the work that the frame has already done. Slow frames can spare more, and so can those before the player can press
    /// anything.
    static TimeSpan Share => TimeSpan.FromSeconds(Window.IsGameLoading ? 0.04 : Math.Clamp(Loop.UnscaledDelta / 4, 0.006, 0.02));

    static readonly Assembly[] parts = [typeof(Bootstrap).Assembly, typeof(Stage.Loop).Assembly];

    static bool isLoading, isCompiling;

    /// Call once the game's texts are loaded, since templates contain them.
    public static async void LoadTemplates()
    {
        if (isLoading) return;
        isLoading = true;
        _ = Task.Run(Icon.Prepare);
        Routines.Start(Load(await Task.Run(Templates.ParseAll)));
    }

    /// Starts after a delay, so that the first screen is ready sooner: not every system respects a thread's priority.
    public static async void CompileCode()
    {
        if (isCompiling) return;
        isCompiling = true;
        await Task.Delay(TimeSpan.FromSeconds(1));
        new Thread(CompileAll) { IsBackground = true, Priority = ThreadPriority.Lowest, Name = "ahead" }.Start();
    }

    static IEnumerator Load(IEnumerable<string> templates)
    {
        long began = Stopwatch.GetTimestamp();
        foreach (string path in templates)
        {
            if (path.StartsWith("DevTools/", StringComparison.Ordinal)) continue;
            while (Loop.FrameWorkTime + Stopwatch.GetElapsedTime(began) >= Share)
            {
                yield return Wait.EndOfFrame;
                began = Stopwatch.GetTimestamp();
            }
            Templates.Load(path);
        }
    }

    public static void CompileAll()
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var type in parts.SelectMany(static part => part.GetTypes()).Where(static type => !type.ContainsGenericParameters))
            foreach (var method in (MethodBase[])[.. type.GetMethods(own), .. type.GetConstructors(own)])
                if (!method.ContainsGenericParameters && (method.Attributes & (MethodAttributes.Abstract | MethodAttributes.PinvokeImpl)) == 0) Compile(method);
    }

    static void Compile(MethodBase method)
    {
        try { RuntimeHelpers.PrepareMethod(method.MethodHandle); }
        catch (PlatformNotSupportedException) { /* Only other programs call it. */ }
    }
}
