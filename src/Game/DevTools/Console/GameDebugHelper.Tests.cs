using System.Globalization;
using Corrowin.ErrorReporter;
using Microsoft.Data.Sqlite;
using Tollmere.Pipeline.Tests;

namespace Hollyrest;

// Console entries for tests, and for checks of the content.
public partial class GameDebugHelper
{
    static void AddTests()
    {
        DebugMenu.AddButton("Tests/Assets/Find Broken Items", static () => _ = AssetTests.FindBrokenItems());
        DebugMenu.AddButton("Tests/Assets/Find Broken Levels", static () => _ = AssetTests.FindBrokenLevels());
        DebugMenu.AddButton("Tests/Assets/CheckRule(int)", static () => AssetTests.CheckRule(DebugMenu.InputInt));
        DebugMenu.AddButton("Tests/Assets/Search Templates(string)", static () => TemplateSearcher.Search(DebugMenu.InputText));
        DebugMenu.AddButton("Tests/Assets/Photograph Items(ids)", static () => _ = PhotographItems());
        DebugMenu.AddButton("Tests/Assets/Camera Height(int)", static () => ThumbnailScreenshotter.CameraHeightAngle = DebugMenu.InputInt);
        DebugMenu.AddButton("Tests/Assets/Photograph View", static () => _ = PhotographView());
        DebugMenu.AddToggle("Tests/Assets/Note Sizes", static () => ThumbnailScreenshotter.GenerateCMSData, static on => ThumbnailScreenshotter.GenerateCMSData = on);
        DebugMenu.AddButton("Tests/Assets/Force Crash", ForceCrash);
        DebugMenu.AddButton("Tests/Assets/Force Exception", ForceException);
        DebugMenu.AddButton("Tests/SQL/Show SQL Version", GetSQLVersion);
        DebugMenu.AddButton("Tests/SQL/All Items", SqlTests.AllItems);
        DebugMenu.AddButton("Tests/SQL/All Challenges", SqlTests.AllChallenges);
        DebugMenu.AddButton("Tests/Rewards/Invite Reward", new DebugButton.LayoutData(ConfigTests.SetInviteReward, ConfigTests.GetInviteKey));
        DebugMenu.SetOrderIndex("Tests >", 10000);
    }

    /// Saves thumbnails of the items whose ids are in the console's input, in the data folder.
    static async Task PhotographItems()
    {
        var models = new List<(string, string, SceneObject)>();
        foreach (string word in (DebugMenu.InputText ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries))
        {
            if (!int.TryParse(word, CultureInfo.InvariantCulture, out int id) || GlobalData.GameData?.Items.Find(id)?.Prefab is not { } address) continue;
            var package = Engine.Get<AssetManager>()?.GetAsset(address);
            await PackageUtils.AwaitFinished(package);
            if (package?.Data is SceneObject model) models.Add((address, Path.GetFileName(address), model));
        }
        await ThumbnailScreenshotter.TakeThumbnailScreenshots(Path.Combine(Folders.Data, "thumbnails"), models);
    }

    static Task PhotographView() => ThumbnailScreenshotter.TakeSimpleSnapshot(Path.Combine(Folders.Data, "view.png"));

    /// Throws an exception that isn't caught here, to test the error reporter.
    static void ForceCrash()
    {
        ErrorReporterPackage.ErrorReporterApi?.Log("Forcing Out or Range Crash", "Breadcrumb");
        throw new IndexOutOfRangeException("Forced from the console");
    }

    static void ForceException() => ErrorReporterPackage.ErrorReporterApi?.ReportException(new InvalidOperationException("Test Exception from Debug"));

    static void GetSQLVersion()
    {
        if (GlobalData.GameData?.Items is not { } items) return;
        using var command = new SqliteCommand("SELECT sqlite_version();", items.Connection);
        using var rows = command.ExecuteReader();
        while (rows.Read()) Log.LogChannel($"SQLITE Version {rows.GetString(0)}");
    }
}
