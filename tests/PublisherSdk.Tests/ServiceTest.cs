/// Base class of tests with a fake server for the publisher's services.
public abstract class ServiceTest : SdkTest
{
    /// Preference with the player's consent, which is granted unless a test changes it.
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

    /// Method and path of all requests to a service so far.
    protected List<string> Requests(string service = "") =>
        [.. server.Requests.Select(static request => $"{request.Method} {request.Path}").Where(request => request.Contains(service))];

    protected abstract FaultyServer.Reply Answer(FaultyServer.Request request);

    /// Steps frames until the given number of seconds has passed.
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
