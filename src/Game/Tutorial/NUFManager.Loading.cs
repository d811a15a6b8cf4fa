using System.Globalization;

namespace Hollyrest;

// Loads the flows from files. A file that can't be read is left out.
public partial class NUFManager
{
    const string DefaultConfig = "nuf/default/nuf_defaultConfig.json", DefaultProgression = "nuf/default/nuf_defaultProgression.json";

    readonly Dictionary<string, NUFFlow> nufflows = [];

    NUFProgressionConfigData challengeProgressionConfig = new();

    /// Hours until the result of a garden, by the key of its challenge.
    Dictionary<string, object?> hoursToResult = [];

    public bool IsLoaded { get; private set; }

    async Task LoadManagerAsync()
    {
        LoadDefaultSelectorSortConfigValues();
        var own = await NUFConfigData.LoadFile(DefaultConfig);
        var overriding = new NUFConfigData().Set(GameConstants.Configs.NufFlowConfigurationFiles);
        challengeProgressionConfig = new NUFProgressionConfigData().Set(GameConstants.Configs.NufChallengesIds);
        if (!challengeProgressionConfig.IsValid)
            challengeProgressionConfig = new NUFProgressionConfigData().Set(await NUFConfigData.LoadConfigPackage(DefaultProgression));
        hoursToResult = LocalStorage.ParseJsonDictionary(GameConstants.Configs.TimeToSendNufResults);
        await LoadChallengeProgressionData(overriding.NufChallengeUnlockProgressionFile, own.NufChallengeUnlockProgressionFile);

        // Later flows replace earlier ones of the same name. Race: after a restart of the game, the flows must not register for this manager.
        foreach (var config in new[] { own, overriding })
            foreach (var package in await config.LoadFlows())
                if (this.Exists()) LoadNUFFlow(package);
        IsLoaded = true;
        // Flows start when the feed changes, which may have been filled before they were loaded.
        RefreshFeed();

        await Wait.Until(static () => GlobalData.HasInventory || Instance is null);
        NUFMigration.Migrate();
        CheckNUFChallengeCompletion();
        if (IsOver) return;
        foreach (int shown in (int[])[GameConstants.Images.NufSeriesId, GameConstants.Images.StarterPackBundleId])
            Engine.Get<AssetManager>()?.GetImageAsset(GameConstants.Images.GetImage(shown));
    }

    /// Uses the first file that contains challenges. Without any challenges, the tutorial would count as complete.
    async Task LoadChallengeProgressionData(params string[] addresses)
    {
        foreach (string address in addresses.Where(static one => one.Length > 0))
        {
            string text = await NUFConfigData.LoadConfigPackage(address) ?? "";
            text = SafeSet.RemoveMissingNUFChallenges(SafeSet.Format(text, challengeProgressionConfig.NufChallenges!));
            var tiers = JSONUtils.ProcessToDict<object>(SafeSet.Replace(text, challengeProgressionConfig.ItemCollections!));
            var found = new NUFChallengeProgression(challengeProgressionConfig, tiers);
            if (found.NUFChallengeCount > 0)
            {
                ChallengeProgression = found;
                return;
            }
            Log.LogError($"Failed to Load challengeUnlockProgression: {address}", Log.Channel.NUF);
        }
    }

    void LoadNUFFlow(Package package)
    {
        if (package.Data is not string { Length: > 0 } text)
        {
            Log.LogError($"Failed to Load NUF:{package.Address}", Log.Channel.NUF);
            return;
        }
        try
        {
            text = SafeSet.Replace(SafeSet.Format(text, challengeProgressionConfig.NufChallenges!), challengeProgressionConfig.ItemCollections!);
            var flow = new NUFFlow();
            flow.LoadData(JSONUtils.ProcessToDict<object>(text));
            if (flow.Name.Length == 0)
            {
                Log.LogError($"Failed to load {package.Address} json error or missing name", Log.Channel.NUF);
                flow.Cleanup();
                return;
            }
            nufflows.GetValueOrDefault(flow.Name)?.Cleanup();
            nufflows[flow.Name] = flow;
        }
        catch (Exception exception) { Log.LogException(exception, $"Caught Exception while loading NUF:{package.Address}"); }
    }

    /// Sets how many challenges the player enters before the item picker starts with owned items. Beginners own next to nothing.
    void LoadDefaultSelectorSortConfigValues()
    {
        if (GameConstants.Configs.SortDefaultTab is not (null or "" or "All")
            && int.TryParse(GameConstants.Configs.SortDefaultTabInitialChallenge, CultureInfo.InvariantCulture, out int count))
            minChallengesForOwnedTab = count;
    }
}
