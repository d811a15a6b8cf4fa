/// Data to draw a feature's templates with: what they usually show, and what is hard on them.
/// Each feature has a class of its own for it, which is found by itself.
abstract class Samples
{
    public const string Usual = "usual";

    protected const string Tale =
        "The gardener's grandmother kept a diary of every frost, every late rose and every bee that came to the lavender beside the gate. ";

    static readonly List<Samples> features = [.. typeof(Samples).Assembly.GetTypes()
        .Where(static type => type.IsSubclassOf(typeof(Samples))).Select(static type => (Samples)Activator.CreateInstance(type)!)];

    readonly Dictionary<string, (string Name, object? Data)[]> samples = [];

    public static IReadOnlyDictionary<string, (string Name, object? Data)[]> All { get; } = features.SelectMany(static one => one.samples).ToDictionary();

    /// By the template's name, whatever folder it lies in.
    public static (string Name, object? Data)[] For(string path) => All.GetValueOrDefault(path[(path.LastIndexOf('/') + 1)..], [(Usual, null)]);

    /// As in a game that has been played for a while.
    public static void FillAllManagers() => features.ForEach(static one => one.FillManagers());

    /// Adds the managers that the feature's views ask, and gives them something to tell.
    protected virtual void FillManagers() { }

    /// Data with texts of the game in it is a function: it is called anew for each language.
    protected void Add(string template, object? usual, params (string Name, object? Data)[] further) => samples.Add(template, [(Usual, usual), .. further]);
    protected void Add(string template, Func<object> usual, params (string Name, object? Data)[] further) => Add(template, (object)usual, further);
}
