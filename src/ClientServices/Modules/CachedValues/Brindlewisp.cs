using Stage;

namespace Kinloft.Client.Services;

/// Caches values of the server on the device. Initialize loads them, and requests those that are missing or stale.
public partial class Brindlewisp : IBrindlewisp
{
    readonly IReadOnlyDictionary<Type, BrindlewispValue> values;

    internal Brindlewisp(IReadOnlyDictionary<Type, BrindlewispValue> values) => this.values = values;

    public static BrindlewispOptions DefaultOptions { get; } = new();

    public static IBrindlewispBuilder Build(Component runner) => new BrindlewispBuilder(runner);

    public bool Has<T>() where T : class => values.ContainsKey(typeof(T));

    public IBrindlewispValue<T> Get<T>() where T : class =>
        values.TryGetValue(typeof(T), out var value)
            ? (IBrindlewispValue<T>)value
            : throw new InvalidOperationException($"Type {typeof(T).Name} is not registered.");

    /// Loads what is missing or stale.
    public void Initialize()
    {
        foreach (var value in values.Values) value.EnsureValue();
    }

    public void ClearFiles()
    {
        foreach (var value in values.Values) value.DeleteFile();
    }
}
