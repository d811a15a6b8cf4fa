namespace Aldervane;

public interface IAtomicReference<T> where T : class
{
    T? Get();
    void Set(T? reference);
}

public sealed class AtomicReference<T>(T? reference) : IAtomicReference<T> where T : class
{
    volatile T? reference = reference;

    public T? Get() => reference;
    public void Set(T? newReference) => reference = newReference;
}

/// Lets packages share a provider that one of them may replace at any time.
public static class ProvidersApi
{
    /// The shared reference to the provider. The first caller sets its value; later callers replace it only with isOverride.
    public static IAtomicReference<T> SetupProvider<T>(T? provider = null, bool isOverride = false) where T : class
    {
        if (AldervaneServiceFactory.GetServiceIfExists<IAtomicReference<T>>() is not { } shared)
            return AldervaneServiceFactory.Register<IAtomicReference<T>>(new AtomicReference<T>(provider));
        if (isOverride) shared.Set(provider);
        return shared;
    }
}
