using Stage;
using static Tollmere.Log;

public class LogTests : StageTest
{
    readonly List<string> lines = [];
    readonly Channel own = Channels;

    public LogTests() => Output.Handler = (kind, text, _) => lines.Add($"{kind}: {text}");

    public override void Dispose()
    {
        Channels = own;
        SetTime(0);
        base.Dispose();
    }

    [Fact]
    public void Only_channels_that_are_on_write()
    {
        Channels = Channel.Release;
        SetTime(1.5f);
        LogChannel("seeds", Channel.Release);
        LogChannel("weeds", Channel.Ads);
        LogError("frost", Channel.Release);
        LogError(null, Channel.Ads);
        SetChannel(Channel.Ads, true);
        SetChannel(Channel.Ads, true);
        LogError(null, Channel.Ads);
        Assert.Equal(["Info: [Release - 1.5] seeds", "Error: [Release] frost", "Error: [Ads] "], lines);
    }

    [Fact]
    public void Every_line_of_the_engine_reaches_every_logger()
    {
        var more = new List<string>();
        void Logger(OutputKind kind, string text, Exception? exception) => more.Add(text);
        Init();
        Init();
        AddLogger(Logger);
        Output.Info("rain");
        RemoveLogger(Logger);
        Output.Info("sun");
        Assert.Equal(["rain"], more);
        Assert.Equal(["Info: rain", "Info: sun"], lines);
    }
}
