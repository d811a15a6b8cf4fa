namespace Kinloft.Common;

/// Gives a service class its <see cref="Instance"/>: the registered one, or a new one when first asked for.
public abstract class Singleton<T> where T : class
{
    public static T Instance => CommonServiceFactory.GetService<T>();
}
