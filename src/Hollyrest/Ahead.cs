using System.Collections;
using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Stage;

namespace Hollyrest;

/// Compiles the game and loads its templates while the player looks at the first screen. Otherwise the first of everything would wait for that: the first choice in a garden, the first purchase.
static class Ahead
{
    /// What a frame can spare; where frames take long, a little more isn't felt.
    static TimeSpan Share => TimeSpan.FromSeconds(Math.Clamp(Loop.UnscaledDelta / 4, 0.006, 0.015));

    static readonly Assembly[] parts = [typeof(Bootstrap).Assembly, typeof(Stage.Loop).Assembly];

    static bool hasBegun;

    public static async void Prepare()
    {
        if (hasBegun) return;
        hasBegun = true;
        // The first screen itself comes first: not every system heeds a thread's priority.
        await Task.Delay(TimeSpan.FromSeconds(1));
        new Thread(CompileAll) { IsBackground = true, Priority = ThreadPriority.Lowest, Name = "ahead" }.Start();
        Routines.Start(Load(await Task.Run(Templates.BySize)));
    }

    static IEnumerator Load(IEnumerable<string> templates)
    {
        long began = Stopwatch.GetTimestamp();
        foreach (string path in templates)
        {
            if (path.StartsWith("DevTools/", StringComparison.Ordinal)) continue;
            Templates.Load(path);
            if (Stopwatch.GetElapsedTime(began) < Share) continue;
            yield return null;
            began = Stopwatch.GetTimestamp();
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
