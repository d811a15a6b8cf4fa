using Kinloft.Common;

namespace SharedModel.Tests.Framework;

public class LoggerTests
{
    [Fact]
    public void Without_a_factory_everything_is_discarded()
    {
        var logs = new LogManager();
        Assert.Same(NullLogger.Instance, logs.GetLogger("Garden"));

        logs.Factory = new OneLogger();
        Assert.IsType<Log>(logs.GetLogger("Garden"));
        Assert.Same(NullLogger.Instance, logs.GetLogger(null));
    }

    [Fact]
    public void Nothing_is_put_into_words_for_a_level_that_is_off()
    {
        var log = new Log(LogLevel.Error);

        log.Warn("{0} wilted", new Unspeakable());
        log.Warn(new Unspeakable());
        log.Warn("wilted", new IOException());
        Assert.Empty(log.Lines);

        log.Warn("a bare message always arrives: {0}");
        log.Error("{0} of {1} wilted", 2, 3);
        log.Error("wilted", new IOException("no water"));
        Assert.Equal(
            ["Warn a bare message always arrives: {0}", "Error 2 of 3 wilted", "Error wilted - System.IO.IOException: no water"],
            log.Lines);
    }

    class Unspeakable
    {
        public override string ToString() => throw new InvalidOperationException();
    }

    class OneLogger : ILoggerFactory
    {
        public ILogger? GetLogger(string? name) => name is null ? null : new Log();
    }
}
