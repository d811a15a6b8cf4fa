using System.Globalization;
using System.Runtime.CompilerServices;
using Xunit.Sdk;
using Xunit.v3;

// The tests of a project share one scene and one main thread, so they can't run in parallel.
[assembly: Parallelization(Mode = ParallelMode.None)]

static class Language
{
    /// Sets the invariant culture, because tests write numbers into files and compare texts.
    [ModuleInitializer]
    internal static void Begin() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
}
