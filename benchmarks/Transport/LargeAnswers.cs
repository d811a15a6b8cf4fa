using System.Diagnostics;
using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;

namespace Benchmarks.Transport;

/// The longest frame while fifty answers of 100 KB are read, compared with the longest while nothing comes in.
public sealed class LargeAnswers : IMeasure
{
    const int Count = 50, Size = 100_000, Rounds = 15;

    /// What a game does in a frame, besides.
    static readonly TimeSpan frameWork = TimeSpan.FromMilliseconds(4);

    readonly NetworkRequestFactory factory = new();

    public string Name => "answers";
    public double Limit => 1.5;

    public double Ratio()
    {
        var listings = Enumerable.Range(0, Size / 50).Select(static i => $"Tulips, roses and daisies for garden number {i:00000}").ToList();
        _ = new CallServer(new Response<ListBranchesResponse>(new ListBranchesResponse { Branches = listings }));
        var ratios = new List<double>();
        for (int round = 0; round < Rounds; round++)
        {
            var (longest, frames) = Read();
            ratios.Add(longest / Rest(frames));
        }
        return ratios.Order().ElementAt(Rounds / 2);
    }

    (double Longest, int Frames) Read()
    {
        int answers = 0, frames = 0;
        for (int i = 0; i < Count; i++)
            NetworkService.QueueNetworkRequest(factory.ListDlcBranches(response => answers += response.Data?.Branches?.Count > 0 ? 1 : throw new InvalidOperationException("An answer is lost.")));
        double longest = 0;
        for (; answers < Count; frames++) longest = Math.Max(longest, Frame());
        return (longest, frames);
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
