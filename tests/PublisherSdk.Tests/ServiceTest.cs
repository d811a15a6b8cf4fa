/// A test with the publisher's services, which answer as it wants.
public abstract class ServiceTest : SdkTest
{
    /// The player has said yes, unless the test is about that.
    protected const string ConsentKey = "Corrowin.PlayerProfile.GdprConsent";

    readonly FaultyServer server;
    readonly NetworkTime time;

    protected ServiceTest()
    {
        server = new(Answer);
        time = new(server, static () => AldervaneServiceFactory.GetServiceIfExists<IBackgroundWork>() is BackgroundWork { HasWorkRemaining: true });
        Connect(server.Url);
        Preferences.Set(ConsentKey, 1);
    }

    /// Everything that was asked of a service so far.
    protected List<string> Requests(string service = "") =>
        [.. server.Requests.Select(static request => $"{request.Method} {request.Path}").Where(request => request.Contains(service))];

    protected abstract FaultyServer.Reply Answer(FaultyServer.Request request);

    /// Lets so many seconds go by.
    protected void Pass(double seconds, double frame = 0.1)
    {
        double end = Loop.UnscaledNow + seconds;
        time.Pass(() => Loop.UnscaledNow >= end, frame);
    }

    public override void Dispose()
    {
        base.Dispose();
        server.Dispose();
    }
}
