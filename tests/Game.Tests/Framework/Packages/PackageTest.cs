using Hollyrest;
using Stage;
using Tollmere;

/// A test with a content server, which gives whatever Answer says.
public abstract class PackageTest : StorageTest
{
    readonly TimeSpan patience = Loader.StallTimeout;
    readonly int checkDelay = Loader.CheckDelay;

    protected PackageTest()
    {
        Server = new(request => Answer(request.Path));
        Templates.Source = new TemplateTexts(("Servers",
            $"""
            <Servers><environments>
              <ServerAddresses environment="Prod" content="{Server.Url}"/><ServerAddresses environment="Dev" content="{Server.Url}"/>
            </environments></Servers>
            """));
        (EnvironmentSettings.Environment, Folders.Resources) = (EnvironmentSettings.Environments.Dev, Path.Combine(Device, "shipped"));
        Loader.CheckDelay = 1;
    }

    protected FaultyServer Server { get; }
    protected Func<string, FaultyServer.Reply> Answer { get; set; } = static path => new(200, "new " + path);

    /// Loads the package and says how often its callback was called.
    protected static int Load(Package package)
    {
        int called = 0;
        package.Callback += _ => called++;
        Complete(package.Load());
        return called;
    }

    public override void Dispose()
    {
        Server.Dispose();
        (Loader.StallTimeout, Loader.CheckDelay, Folders.Resources) = (patience, checkDelay, Path.Combine(AppContext.BaseDirectory, "Resources"));
        base.Dispose();
    }
}
