namespace Hollyrest;

/// Lists the files that define the tutorial, and loads them.
public sealed class NUFConfigData
{
    const int MaxRetries = 5;

    static readonly Backoff pause = new(1, 8);

    public List<string> FlowsToLoad { get; set; } = [];

    /// File with the tiers for NUFChallengeProgression.
    public string NufChallengeUnlockProgressionFile { get; set; } = "";

    /// Invalid JSON results in an empty list.
    public NUFConfigData Set(string? json)
    {
        var written = LocalStorage.ParseJsonDictionary(json);
        FlowsToLoad = [.. written.GetStringList("flowsToLoad").OfType<string>()];
        NufChallengeUnlockProgressionFile = written.GetString("nufChallengeUnlockProgressionFile") ?? "";
        return this;
    }

    public static async Task<NUFConfigData> LoadFile(string? path) =>
        string.IsNullOrEmpty(path) ? new() : new NUFConfigData().Set(await LoadConfigPackage(path));

    public static async Task<string?> LoadConfigPackage(string address) => (await Load(address)).Data as string;

    public async Task<List<Package>> LoadFlows() => [.. await Task.WhenAll(FlowsToLoad.Select(Load))];

    /// Bypasses the cache, since the tutorial may have changed. A failed connection is retried with growing pauses: a short outage is no reason to go without
    /// the tutorial.
    static async Task<Package> Load(string address)
    {
        for (int tries = 0; ; tries++)
        {
            var package = PackageCreator.CreateTextPackage(address, null);
            (package.Cache, package.Name) = (Package.CacheSetting.None, "Lessons");
            await package.Load();
            if (tries == MaxRetries || package.Exception is not HttpRequestException { StatusCode: null }) return package;
            await Wait.RealSeconds(pause.After(tries));
        }
    }
}
