using System.Diagnostics;
using System.Runtime.CompilerServices;
using Stage;

/// Tests the data folder of a system account that has none yet. This program starts itself in another mode to find out.
public class FreshAccountTests
{
    const string Mode = "STAGE_TELL_DATA_FOLDER";

    [ModuleInitializer]
    internal static void Tell()
    {
        if (Environment.GetEnvironmentVariable(Mode) is null) return;
        Console.WriteLine($"{Folders.Data}\n{Folders.Cache}");
        Environment.Exit(0);
    }

    [Fact]
    public async Task Files_stay_with_the_player_even_where_nobody_has_kept_any_yet()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems make the folder with the account.");
        string home = Directory.CreateTempSubdirectory("stage").FullName;
        try
        {
            string share = Path.Combine(home, "not", "there", "yet");
            var start = new ProcessStartInfo(Path.ChangeExtension(typeof(FreshAccountTests).Assembly.Location, null))
            {
                RedirectStandardOutput = true,
                Environment = { [Mode] = "1", ["XDG_DATA_HOME"] = share },
            };
            using var process = Process.Start(start)!;
            Assert.StartsWith(share, await process.StandardOutput.ReadLineAsync());
            Assert.StartsWith(share, await process.StandardOutput.ReadLineAsync());
        }
        finally { TestFolder.Delete(home); }
    }
}
