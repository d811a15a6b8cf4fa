using Corrowin.Bugsnag.Api.Internal;
using Corrowin.Bugsnag.Api.Public;
using Corrowin.ErrorReporter;
using Corrowin.ErrorReporter.Api.Package;
using Corrowin.ErrorReporter.Api.Public;
using Corrowin.ErrorReporter.Services;

public class ErrorReporterTests : SdkTest
{
    readonly List<string> heard = [];

    [Fact]
    public void Whoever_came_first_hears_of_it_unless_the_caller_names_others()
    {
        CorrowinSdk.Start();
        var (registry, api) = (AldervaneServiceFactory.GetService<ErrorReporterServiceRegistry>(), ErrorReporterPackage.ErrorReporterApi!);
        api.Log("nobody", "hears");
        Assert.Equal("Stub", Assert.Single(registry.GetErrorReporterServices(ErrorReporterServiceFilter.ForAllServices())).Name);
        AldervaneServiceFactory.GetService<UserIdProvider>().UserIdChanged("320");
        foreach (string name in (string[])["First", "second", " FIRST ", "third"]) registry.RegisterErrorReporterService(new Listener(name, heard));
        AldervaneServiceFactory.GetService<UserIdProvider>().UserIdChanged("7");
        Assert.Equal("First 320,second 320,third 320,First 7,second 7,third 7", Take());

        api.Log("a", "");
        api.Log("b", "", new(includeDefaultServices: false, includeAllServices: false, "SECOND ", "unknown", "first"));
        api.Log("c", "", ErrorReporterServiceFilter.ForAllServices());
        Assert.Equal("First a,second b,First b,First c,second c,third c", Take());
        Assert.Throws<ArgumentException>(() => api.Log("d", "", new(true, false, " ")));
    }

    [Fact]
    public void Filters_keep_errors_and_breadcrumbs_back_and_one_that_fails_keeps_nothing()
    {
        var notifier = new Recorder();
        var service = new BugsnagErrorReporterService(notifier);
        service.UserId = "320";
        service.LeaveBreadcrumb(new BugsnagBreadcrumb("too early", "User"));
        service.Initialize(new());
        service.BreadcrumbFilteringHandler.Add("breadcrumb.colour", static _ => true);
        service.BreadcrumbFilteringHandler.Add("breadcrumb.type", static type => type is "state");
        service.ReportFilteringHandler.Add("event.metadata.custom", static facts => ((IReadOnlyDictionary<string, object?>)facts!).ContainsKey("secret"));
        service.Log("planted", "Garden");
        service.LeaveBreadcrumb(new BugsnagBreadcrumb("hidden", "State", new Dictionary<string, object?> { ["message"] = "hidden" }));

        service.ReportException(new InvalidOperationException("never thrown"), "a garden", null);
        var told = Assert.Single(notifier.Told);
        Assert.Equal(("320", "a garden"), (notifier.User, told.Context));
        Assert.Equal(("Garden", "planted"), (Assert.Single(told.Breadcrumbs).Message, told.Metadata["custom"]["last_breadcrumb_name"]));
        Assert.Contains(nameof(Filters_keep_errors_and_breadcrumbs_back_and_one_that_fails_keeps_nothing), told.StackTrace!.Split('\n')[0]);

        service.ReportException(new InvalidOperationException(), null, new Dictionary<string, object?> { ["secret"] = 1 });
        Assert.Single(notifier.Told);

        service.ReportFilteringHandler.Add("event.classes", static classes => ((string[])classes!).Contains("TimeoutException"));
        service.NotifyErrorReport(new(new InvalidOperationException("", new TimeoutException())));
        service.NotifyErrorReport(new(new InvalidOperationException(), ErrorSeverity.Info, BeforeNotify: static report => report.Message = "last word"));
        Assert.Equal((2, ErrorSeverity.Info, "last word"), (notifier.Told.Count, notifier.Told[^1].Severity, notifier.Told[^1].Message));
    }

    string Take()
    {
        string all = string.Join(',', heard);
        heard.Clear();
        return all;
    }

    sealed class Listener(string name, List<string> heard) : IErrorReporterService
    {
        public string Name => name;
        public string? UserId { set => heard.Add($"{name} {value}"); }
        public string? DeviceToken { set { } }
        public void LeaveBreadcrumb(IBreadcrumb breadcrumb) { }
        public void Log(string message, string breadcrumb) => heard.Add($"{name} {message}");
        public void ReportException(Exception exception, string? context, IReadOnlyDictionary<string, object?>? metadata) { }
        public void SetCustomData(string category, string attributeName, object? attributeValue) { }
        public void AddFeatureFlag(string name, string? variant) { }
        public void ClearFeatureFlag(string name) { }
        public void ClearFeatureFlags() { }
        public void OnApplicationPause(bool paused) { }
        public void OnApplicationFocus(bool hasFocus) { }
    }

    sealed class Recorder : IErrorNotifier
    {
        readonly List<Breadcrumb> breadcrumbs = [];
        ErrorNotifierSettings settings = new();

        public List<ErrorEvent> Told { get; } = [];
        public string? User { get; private set; }

        public void Start(ErrorNotifierSettings newSettings) => settings = newSettings;
        public void Stop() { }
        public void SetUser(string? id) => User = id;
        public void LeaveBreadcrumb(Breadcrumb breadcrumb) => breadcrumbs.Add(breadcrumb);
        public void SetMetadata(string section, string key, object? value) { }

        public void Notify(Exception exception, Func<ErrorEvent, bool>? prepare = null)
        {
            var one = new ErrorEvent
            {
                Class = exception.GetType().Name, Message = exception.Message, Breadcrumbs = [.. breadcrumbs],
                Causes = exception.InnerException is { } cause ? [new(cause.GetType().Name, "", null)] : [],
            };
            if (prepare!(one) && settings.OnError!(one)) Told.Add(one);
        }
    }
}
