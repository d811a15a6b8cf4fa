using System.Collections;
using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Stage;

namespace Hollyrest;

/// Compiles the game and loads its templates while the player looks at the first screen.
/// Otherwise the first of everything would wait for that: the first choice in a garden, the first purchase.
static class Ahead
{
    /// What a frame can spare, with all that it has done already. Where frames take long, more isn't felt; nor is it before there is anything to press.
    static TimeSpan Share => TimeSpan.FromSeconds(Window.IsInHurry ? 0.04 : Math.Clamp(Loop.UnscaledDelta / 4, 0.006, 0.02));

    static readonly Assembly[] parts = [typeof(Bootstrap).Assembly, typeof(Stage.Loop).Assembly];

    static bool isLoading, isCompiling;

    /// Once the texts are there that the templates show.
    public static async void LoadTemplates()
    {
        if (isLoading) return;
        isLoading = true;
        _ = Task.Run(Icon.Prepare);
        Routines.Start(Load(await Task.Run(Templates.Study)));
    }

    /// The first screen itself comes first: not every system heeds a thread's priority.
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
            while (Loop.Worked + Stopwatch.GetElapsedTime(began) >= Share)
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
