using System.Collections;
using System.Diagnostics;

namespace Tollmere.Pipeline.Tests;

/// Checks of the content: finds items and gardens whose assets can't be downloaded, and counts the items that meet a challenge's rule.
public static class AssetTests
{
    /// Seconds between the starts of two downloads.
    const double Pause = 0.001;

    /// Downloads the models of all enabled items, or of a random sample if the console's input has its size. FindBrokenLevels does the same with gardens.
    public static Task FindBrokenItems() => FindBroken("broken_items", static content => Look(content.Items), static item => item.Prefab);
    public static Task FindBrokenLevels() => FindBroken("broken_levels", static content => Look(content.Challenges), static challenge => challenge.Scene);

    static List<T> Look<T>(SqlTable<T> table) where T : class, IFromSql, new() => table.SELECT([GameConstants.SQLFilters.Enabled]);

    /// Clears the cache first, so that everything is downloaded again.
    static async Task FindBroken<T>(string name, Func<GameData, List<T>> find, Func<T, string?> getAddress) where T : CMSData
    {
        if (GlobalData.GameData is not { } content) return;
        int sample = DebugMenu.InputInt;
        Log.LogChannel("Deleting files...");
        await LocalStorage.ClearCache();
        Log.LogChannel("Starting Search...");
        var rows = find(content);
        if (sample > 0)
        {
            rows.Shuffle();
            rows = [.. rows.Take(sample)];
        }
        var packages = rows.ConvertAll(row => PackageOf(getAddress(row)));
        try { (await GetErrorReport(name, rows.ConvertAll(static row => row.Id), packages)).SaveAndPrint(); }
        finally { packages.ForEach(Package.Destroy); }
    }

    static Package? PackageOf(string? address) =>
        string.IsNullOrEmpty(address) ? null : PackageCreator.CreateAssetPackage(PackageCreator.ConvertAssetToPath(address), null);

    static async Task<ErrorReport> GetErrorReport(string name, List<int> ids, List<Package?> packages)
    {
        var watch = Stopwatch.StartNew();
        Engine.Instance?.Run(LogProgress(packages));
        foreach (var package in packages.OfType<Package>())
        {
            _ = package.Load();
            await Wait.RealSeconds(Pause);
        }
        await Task.WhenAll(packages.Select(PackageUtils.AwaitFinished));
        var errors = ids.Zip(packages, Describe).OfType<string>().ToList();
        return new() { name = name, time = watch.ElapsedMilliseconds, checkedCount = ids.Count, errors = errors, errorsCount = errors.Count };
    }

    internal static string? Describe(int id, Package? package) =>
        package == null ? $"{id} No Address"
        : string.IsNullOrEmpty(package.Error) ? null
        : $"{id} {package.Remote} {FirstLine(package.Error)}";

    public static string? FirstLine(string? s) => s?.Split('\n', 2)[0].TrimEnd('\r');

    static IEnumerator LogProgress(List<Package?> packages)
    {
        for (int seconds = 0, done = 0; done < packages.Count; seconds++)
        {
            done = packages.Count(static package => package == null || package.IsDone);
            Log.LogChannel($"{seconds} checking... {done}/{packages.Count}", Log.Channel.Debug);
            yield return Wait.RealSeconds(1);
        }
    }

    // ---- rules of challenges ----

    /// Logs how many items meet a rule, or each rule if the id is 0.
    public static void CheckRule(int id)
    {
        if (GlobalData.GameData is not { } content) return;
        var watch = Stopwatch.StartNew();
        string found = id == 0 ? $"[{string.Join(",", content.Restrictions.GetAll().Select(Count))}]"
            : content.Restrictions.Find(id) is { } rule ? Count(rule) : $"There is no rule {id}";
        Log.LogChannel($"time {watch.ElapsedMilliseconds}");
        Log.LogChannel(found);

        string Count(RuleData rule) =>
            $"{{ \"{rule.Id}:{rule.Name}\" : {content.Items.GetCount(RuleUtils.ToFilters(rule).Select(static filter => filter.Query))}}}";
    }
}
