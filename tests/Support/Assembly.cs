using System.Globalization;
using System.Runtime.CompilerServices;
using Xunit.Sdk;
using Xunit.v3;

// There is one stage and one main thread.
[assembly: Parallelization(Mode = ParallelMode.None)]

static class Language
{
    /// Whatever the machine speaks: tests write numbers into files and compare texts.
    [ModuleInitializer]
    internal static void Begin() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
}
