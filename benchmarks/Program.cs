using System.Diagnostics;
using System.Globalization;
using Benchmarks;
using Benchmarks.Design;
using Stage;

Machine.UseInvariantCulture();
if (args is [LocalGame.ServerArgument, var folder]) return LocalGame.Serve(folder);

IMeasure[] all =
[
    .. from type in typeof(IMeasure).Assembly.GetTypes()
       where type.IsClass && type.IsAssignableTo(typeof(IMeasure))
       let measure = (IMeasure)Activator.CreateInstance(type)!
       orderby measure.Name
       select measure,
];
var measures = args.Length == 0 ? all : [.. all.Where(measure => args.Contains(measure.Name))];
if (measures.Length == 0)
{
    Console.Error.WriteLine($"There are: {string.Join(", ", all.Select(static measure => measure.Name))}");
    return 1;
}
if (measures.Length == 1) return Print(measures[0]) ? 0 : 1;

var broken = false;
foreach (var measure in measures) broken |= !PrintAlone(measure);
return broken ? 1 : 0;

static bool Print(IMeasure measure)
{
    try
    {
        var ratio = measure.Ratio();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{measure.Name} {ratio:0.00} {measure.Limit:0.00}"));
        return ratio <= measure.Limit;
    }
    catch (PlatformNotSupportedException exception)
    {
        Console.WriteLine($"{measure.Name} not measured: {exception.Message}");
        return true;
    }
}

// The JIT compiler optimises by what ran before, so each benchmark has a process of its own.
static bool PrintAlone(IMeasure measure)
{
    using var process = Process.Start(Path.ChangeExtension(typeof(IMeasure).Assembly.Location, OperatingSystem.IsWindows() ? ".exe" : null), [measure.Name]);
    process.WaitForExit();
    return process.ExitCode == 0;
}
