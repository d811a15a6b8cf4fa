using System.Diagnostics;
using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;

namespace Benchmarks.Transport;

/// The longest frame while fifty answers of 100 KB are read, compared with the longest while nothing comes in.
public sealed class LargeAnswers : IMeasure
{
    const int Count = 50, Size = 100_000;

    /// Simulates the other work that a game does in each frame.
    static readonly TimeSpan frameWork = TimeSpan.FromMilliseconds(4);

    readonly NetworkRequestFactory factory = new();

    public string Name => "answers";
    public double Limit => 1.5;

    public double Ratio()
    {
        var listings = Enumerable.Range(0, Size / 50).Select(static i => $"Tulips, roses and daisies for garden number {i:00000}").ToList();
        _ = new CallServer(new Response<ListBranchesResponse>(new ListBranchesResponse { Branches = listings }));
        int frames = 0;
        return SideBySide.BestRatio(() => Read(out frames), () => Rest(frames));
    }

    double Read(out int frames)
    {
        int answers = 0;
        for (int i = 0; i < Count; i++)
            NetworkService.QueueNetworkRequest(factory.ListDlcBranches(response =>
                answers += response.Data?.Branches?.Count > 0 ? 1 : throw new InvalidOperationException("An answer is lost.")));
        double longest = 0;
        for (frames = 0; answers < Count; frames++) longest = Math.Max(longest, Frame());
        return longest;
    }

    static double Rest(int frames) => Enumerable.Range(0, frames).Max(static _ => Frame());

    static double Frame()
    {
        long start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start) < frameWork) { }
        Loop.Step(0);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
