/// A test with the publisher's services, which answer as it wants.
public abstract class ServiceTest : SdkTest
{
    readonly FaultyServer server;
    readonly NetworkTime time;

    protected ServiceTest()
    {
        server = new(Answer);
        time = new(server, static () => false);
        Connect(server.Url);
    }

    /// Everything that was asked so far.
    protected List<string> Requests => [.. server.Requests.Select(static request => $"{request.Method} {request.Path}")];

    protected abstract FaultyServer.Reply Answer(FaultyServer.Request request);

    /// Lets so many seconds go by.
    protected void Pass(double seconds)
    {
        double end = Loop.UnscaledNow + seconds;
        time.Pass(() => Loop.UnscaledNow >= end, 0.1);
    }

    public override void Dispose()
    {
        base.Dispose();
        server.Dispose();
    }
}
