namespace Kinloft.Client.Services;

/// Names a cached record and its version: a new layout takes a new version, and never meets old bytes.
public sealed record CacheKey(string Key)
{
    const string AppNamespace = "Kinloft.Services";

    public static readonly CacheKey UserKey = new(AppNamespace, "User", 0);
    public static readonly CacheKey AppDataId = new(AppNamespace, "AppDataId", 0);

    public CacheKey(string appNamespace, string key, int version) : this(FormattableString.Invariant($"{appNamespace}.{key}.{version}")) { }

    public CacheKey(string key, int version) : this(FormattableString.Invariant($"{key}.{version}")) { }

    public override string ToString() => Key;
}
