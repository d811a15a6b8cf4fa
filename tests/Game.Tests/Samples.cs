/// Data to draw a feature's templates with: what they usually show, and what is hard on them.
/// Each feature has a class of its own for it, which is found by itself.
abstract class Samples
{
    public const string Usual = "usual";

    protected const string Tale = "The gardener's grandmother kept a diary of every frost, every late rose and every bee that came to the lavender beside the gate. ";

    static readonly Dictionary<string, (string Name, object? Data)[]> all = typeof(Samples).Assembly.GetTypes()
        .Where(static type => type.IsSubclassOf(typeof(Samples)))
        .SelectMany(static type => ((Samples)Activator.CreateInstance(type)!).samples).ToDictionary();

    readonly Dictionary<string, (string Name, object? Data)[]> samples = [];

    public static IReadOnlyDictionary<string, (string Name, object? Data)[]> All => all;

    public static (string Name, object? Data)[] For(string path) => all.GetValueOrDefault(path, [(Usual, null)]);

    protected void Add(string path, object? usual, params (string Name, object? Data)[] further) => samples.Add(path, [(Usual, usual), .. further]);
}
