using System.Diagnostics;
using System.Runtime.CompilerServices;
using Hollyrest;
using Stage;

/// Kills a process in the middle of saving, again and again. The process is this program in another mode.
public class CrashSafetyTests
{
    const string Mode = "HOLLYREST_SAVE_IN";
    const int Length = 100_000;
    const int MostSaves = 10;

    [ModuleInitializer]
    internal static void SaveAgainAndAgain()
    {
        if (Environment.GetEnvironmentVariable(Mode) is not { } folder) return;
        Folders.Data = folder;
        for (int i = 0; i < 2 * MostSaves; i++)
        {
            string content = new((char)('a' + i % 26), Length);
            LocalStorage.SaveFlag("flags", "text", content);
            LocalStorage.SaveFile("file", content);
            Console.WriteLine(i);
        }
        Environment.Exit(0);
    }

    [Fact]
    public async Task Every_file_is_its_old_or_its_new_self()
    {
        string folder = Directory.CreateTempSubdirectory("hollyrest").FullName;
        try { await Parallel.ForAsync(0, 100, async (round, _) => Check(await SaveAndKill(Path.Combine(folder, $"{round}"), saves: 1 + round % MostSaves))); }
        finally { TestFolder.Delete(folder); }
    }

    static async Task<string> SaveAndKill(string folder, int saves)
    {
        string program = Path.ChangeExtension(typeof(CrashSafetyTests).Assembly.Location, OperatingSystem.IsWindows() ? ".exe" : null);
        using var process = Process.Start(new ProcessStartInfo(program) { Environment = { [Mode] = folder }, RedirectStandardOutput = true })!;
        for (int i = 0; i < saves; i++) Assert.Equal($"{i}", await process.StandardOutput.ReadLineAsync());
        process.Kill();
        await process.WaitForExitAsync();
        return folder;
    }

    static void Check(string folder)
    {
        AssertWhole(File.ReadAllText(Path.Combine(folder, "file")));
        AssertWhole((string)LocalStorage.LoadJsonDictionary(Path.Combine(folder, "flags"))["text"]!);
    }

    static void AssertWhole(string content) => Assert.Equal(new string(content[0], Length), content);
}
