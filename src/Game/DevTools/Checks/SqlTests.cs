using System.Diagnostics;

namespace Tollmere.Pipeline.Tests;

/// Measures how long it takes to read a whole table of the content. The console's input sets the number of repetitions.
public static class SqlTests
{
    const int DefaultIterations = 100;

    public static void AllItems() => LoadAll(GlobalData.GameData?.Items, "All Items:");
    public static void AllChallenges() => LoadAll(GlobalData.GameData?.Challenges, "All Challenges:");

    static void LoadAll<T>(SqlTable<T>? table, string name) where T : class, IFromSql, new()
    {
        if (table is null) return;
        int iterations = DebugMenu.InputInt >= 1 ? DebugMenu.InputInt : DefaultIterations, rows = 0;
        var watch = Stopwatch.StartNew();
        for (int i = 0; i < iterations; i++) rows = table.GetAll().Count;
        long time = watch.ElapsedMilliseconds;
        new ErrorReport { name = name, time = time, checkedCount = rows, info = $"iterations: {iterations}\nAvg time: {time / iterations}\n" }.SaveAndPrint();
    }
}
