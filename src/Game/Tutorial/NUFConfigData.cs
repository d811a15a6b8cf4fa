namespace Hollyrest;

/// Which files tell the tutorial what to do.
public sealed class NUFConfigData
{
    const int MostRetries = 5;

    static readonly DoublingPause pause = new(1, 8);

    public List<string> FlowsToLoad { get; set; } = [];

    /// Says which of the tutorial's challenges opens when.
    public string NufChallengeUnlockProgressionFile { get; set; } = "";

    /// A damaged text names no files.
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

    /// In their order, all at the same time.
    public async Task<List<Package>> LoadFlows() => [.. await Task.WhenAll(FlowsToLoad.Select(Load))];

    /// Never from the cache: the tutorial may have changed. Without a line it fails at once, and a gap of some seconds is no reason to go without it.
    static async Task<Package> Load(string address)
    {
        for (int tries = 0; ; tries++)
        {
            var package = PackageCreator.CreateTextPackage(address, null);
            (package.Cache, package.Name) = (Package.CacheSetting.None, "Lessons");
            await package.Load();
            if (tries == MostRetries || package.Exception is not HttpRequestException { StatusCode: null }) return package;
            await Wait.RealSeconds(pause.After(tries));
        }
    }
}
