using System.Reflection;
using System.Runtime.CompilerServices;

namespace Hollyrest;

/// Compiles the game while the player looks at its first screen. Otherwise the first of everything would wait for that: the first choice in a garden, the first purchase.
static class Ahead
{
    static readonly Assembly[] parts = [typeof(Bootstrap).Assembly, typeof(Stage.Loop).Assembly];

    static bool hasBegun;

    public static void Compile()
    {
        if (hasBegun) return;
        hasBegun = true;
        // The first screen itself comes first: not every system heeds a thread's priority.
        new Thread(static () => { Thread.Sleep(TimeSpan.FromSeconds(1)); CompileAll(); }) { IsBackground = true, Priority = ThreadPriority.Lowest, Name = "ahead" }.Start();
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
