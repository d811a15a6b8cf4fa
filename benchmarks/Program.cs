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
    var ratio = measure.Ratio();
    broken |= ratio > measure.Limit;
    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{measure.Name} {ratio:0.00} {measure.Limit:0.00}"));
}
return broken ? 1 : 0;
