namespace Aldervane;

public interface IAtomicReference<T> where T : class
{
    T? Get();
    void Set(T? reference);
}

/// Shows every thread what was last put into it.
public sealed class AtomicReference<T>(T? reference) : IAtomicReference<T> where T : class
{
    volatile T? reference = reference;

    public T? Get() => reference;
    public void Set(T? newReference) => reference = newReference;
}

/// Lets packages share something that one of them may put in another's place, now or later.
public static class ProvidersApi
{
    /// The one reference to it. Who comes first fills it, the others only if they override.
    public static IAtomicReference<T> SetupProvider<T>(T? provider = null, bool isOverride = false) where T : class
    {
        if (AldervaneServiceFactory.GetServiceIfExists<IAtomicReference<T>>() is not { } shared)
            return AldervaneServiceFactory.Register<IAtomicReference<T>>(new AtomicReference<T>(provider));
        if (isOverride) shared.Set(provider);
        return shared;
    }
}
