namespace Kinloft.Client.Services;

/// Name and version of a cached record. If its format changes, it needs a new version, so that old data isn't read.
public sealed record CacheKey(string Key)
{
    const string AppNamespace = "Kinloft.Services";

    public static readonly CacheKey UserKey = new(AppNamespace, "User", 0);
    public static readonly CacheKey AppDataId = new(AppNamespace, "AppDataId", 0);

    public CacheKey(string appNamespace, string key, int version) : this(FormattableString.Invariant($"{appNamespace}.{key}.{version}")) { }

    public CacheKey(string key, int version) : this(FormattableString.Invariant($"{key}.{version}")) { }

    public override string ToString() => Key;
}
