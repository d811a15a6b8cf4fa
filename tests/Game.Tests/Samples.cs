/// Base class of sample data for a feature's templates: typical data and extreme cases. Derived classes are found by reflection.
abstract class Samples
{
    public const string Usual = "usual";

    protected const string Tale =
        "The gardener's grandmother kept a diary of every frost, every late rose and every bee that came to the lavender beside the gate. ";

    static readonly List<Samples> features = [.. typeof(Samples).Assembly.GetTypes()
        .Where(static type => type.IsSubclassOf(typeof(Samples))).Select(static type => (Samples)Activator.CreateInstance(type)!)];

    readonly Dictionary<string, (string Name, object? Data)[]> samples = [];

    public static IReadOnlyDictionary<string, (string Name, object? Data)[]> All { get; } = features.SelectMany(static one => one.samples).ToDictionary();

    /// The samples of a template, whatever folder it is in.
    public static (string Name, object? Data)[] For(string path) => All.GetValueOrDefault(path[(path.LastIndexOf('/') + 1)..], [(Usual, null)]);

    /// Adds the managers of all features, filled as for a player with some progress.
    public static void FillAllManagers() => features.ForEach(static one => one.FillManagers());

    /// Adds the managers that the feature's views need, and fills them with sample data.
    protected virtual void FillManagers() { }

    /// Adds samples for a template. Data that contains localised texts is passed as a function, which is called for each language.
    protected void Add(string template, object? usual, params (string Name, object? Data)[] further) => samples.Add(template, [(Usual, usual), .. further]);
    protected void Add(string template, Func<object> usual, params (string Name, object? Data)[] further) => Add(template, (object)usual, further);
}
