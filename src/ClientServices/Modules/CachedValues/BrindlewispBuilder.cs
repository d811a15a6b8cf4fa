using Stage;

namespace Kinloft.Client.Services;

public class BrindlewispBuilder(Component runner) : IBrindlewispBuilder
{
    readonly Dictionary<Type, BrindlewispValue> values = [];
    readonly Brindlewisp.NetworkServiceEngine engine = new(runner);

    public IBrindlewispBuilder Register<T>(string name, BrindlewispOptions options, SendRequestFunc<T> sendRequest) where T : class
    {
        ArgumentNullException.ThrowIfNull(name);
        ArgumentNullException.ThrowIfNull(options);
        if (!values.TryAdd(typeof(T), new BrindlewispValue<T>(name, options, sendRequest)))
            throw new ArgumentException($"Duplicate registration: {name}", nameof(name));
        return this;
    }

    public IBrindlewispBuilder Register<T>(string name, BrindlewispOptions options, NetworkRequestFunc<T> request) where T : class =>
        Register<T>(name, options, (_, callback) => request(callback));

    public IBrindlewispBuilder Register<T>(string name, BrindlewispOptions options, ConditionalNetworkRequestFunc<T> request) where T : class =>
        Register(name, options, engine.ToSendRequestFunc(request, options));

    public Brindlewisp Create() => new(values);
}

public static class BrindlewispBuilderExtensions
{
    /// Without options the catalogue is stale after a quarter of an hour.
    public static IBrindlewispBuilder RegisterCommodityManifest<T>(this IBrindlewispBuilder builder, string name, BrindlewispOptions? options = null)
        where T : CommodityDto
    {
        var requests = CommonServiceFactory.GetService<NetworkRequestFactory>();
        return builder.Register<CommodityManifestResponse<T>>(name, options ?? Brindlewisp.DefaultOptions, (version, callback) =>
            requests.CommodityManifest(version, callback, NetworkRequestPriority.High));
    }
}
