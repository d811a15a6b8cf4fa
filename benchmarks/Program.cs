using System.Globalization;
using Benchmarks;

var measures =
    from type in typeof(IMeasure).Assembly.GetTypes()
    where type.IsClass && type.IsAssignableTo(typeof(IMeasure))
    let measure = (IMeasure)Activator.CreateInstance(type)!
    where args.Length == 0 || args.Contains(measure.Name)
    orderby measure.Name
    select measure;

var broken = false;
foreach (var measure in measures)
{
    try
    {
        var ratio = measure.Ratio();
        broken |= ratio > measure.Limit;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{measure.Name} {ratio:0.00} {measure.Limit:0.00}"));
    }
    catch (PlatformNotSupportedException exception) { Console.WriteLine($"{measure.Name} not measured: {exception.Message}"); }
}
return broken ? 1 : 0;
