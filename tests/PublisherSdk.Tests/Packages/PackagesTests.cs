using System.Text.Json;
using Aldervane.Core;

public class PackagesTests : SdkTest
{
    readonly List<string> steps = [];

    [Fact]
    public void Packages_start_in_the_order_of_their_priorities_step_by_step()
    {
        Register(20, "analytics");
        Register(140, "first");
        Register(140, "second");
        Register(1, "early");
        Register(1, "early");
        CorePackage.Initialization();
        string[] order = ["early", "analytics", "second", "first"];
        Assert.Equal([.. order.Select(static name => $"before {name}"), .. order, .. order.Select(static name => $"after {name}")], steps);
        Assert.Equal("""{"early":"1.0","analytics":"1.0","second":"1.0","first":"1.0"}""", AldervaneSdkPackageSetupRepository.GetPackages());
    }

    [Fact]
    public void A_package_that_fails_keeps_no_other_from_starting()
    {
        Register(20, "broken", static () => throw new InvalidOperationException("no wheels"));
        Register(60, "sound");
        CorePackage.Initialization();
        Assert.Equal(["before broken", "before sound", "sound", "after broken", "after sound"], steps);
        Assert.StartsWith("[ALDERVANE-SDK] Error while doing the init of broken with error: no wheels", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void The_publisher_learns_of_packages_that_have_nothing_to_start()
    {
        CorrowinSdk.Start();
        var versions = JsonSerializer.Deserialize<Dictionary<string, string>>(AldervaneSdkPackageSetupRepository.GetPackages())!;
        Assert.Equal(("6.3.3", "1.1.0"), (versions["core"], versions["siwa"]));
    }

    void Register(int priority, string name, Action? init = null) =>
        AldervaneSdkPackageSetupRepository.RegisterPackage(new Recorded(new(priority, $"test.{name}", name, "1.0"), steps, init));

    sealed class Recorded(AldervaneSdkPackage package, List<string> steps, Action? init) : GenericSdkPackageSetup(package)
    {
        public override void BeforeInit() => steps.Add($"before {GetPackage()}");
        public override void AfterInit() => steps.Add($"after {GetPackage()}");

        public override void Init()
        {
            init?.Invoke();
            steps.Add($"{GetPackage()}");
        }
    }
}
