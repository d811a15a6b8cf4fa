using Hollyrest;

namespace Benchmarks.Design;

/// The memory in use after fifty gardens, compared with what it was after the first ten.
sealed class FiftyGardens : IMeasure
{
    public string Name => "fifty gardens";
    public double Limit => 1.2;

    public double Ratio()
    {
        using var game = new LocalGame();
        var gardens = LocalGame.Content.Challenges.GetAll().DistinctBy(static challenge => challenge.Scene).ToList();
        long before = Visit(10), after = Visit(50);
        Console.WriteLine($"{before >> 20} MB before, {after >> 20} MB after");
        return (double)after / before;

        long Visit(int count)
        {
            for (int i = 0; i < count; i++)
            {
                LocalGame.Enter(gardens[i % gardens.Count]);
                // Every third time, the next garden opens directly, without a return to the first screen.
                if (i % 3 > 0) LocalGame.Leave();
            }
            return GC.GetTotalMemory(forceFullCollection: true);
        }
    }
}
